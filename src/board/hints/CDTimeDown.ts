import { Logger } from '../../core/Logger.ts';
import { Component } from '../../engine/Component.ts';
import type { Node } from '../../engine/Node.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import { isCD } from '../questions/targets.ts';
import type { Thing } from '../Thing.ts';

/** so that the ring never ends before the time that it shows */
const GRACE = 0.5;

/** A ring over a thing that empties while the thing waits. */
export class CDTimeDown extends Component {
  static override readonly type = 'CDTimeDown';
  /** the ring, shown while it counts */
  bg!: Node;
  /** the part that is still to run */
  cd!: Sprite;
  private readonly logger = new Logger('CDTimeDown');
  private counting = false;
  private total = -1;
  private left = -1;
  private thing: Thing | null = null;
  private callback: (() => void) | null = null;

  get isCD(): boolean {
    return this.counting;
  }

  protected onLoad(): void {
    this.bg.active = this.counting;
  }

  /** Whose time it shows, and what happens when a count ends. */
  setCallback(thing: Thing | null, callback: (() => void) | null = null): void {
    this.thing = thing;
    this.callback = callback;
  }

  /** Starts a count in seconds; without any left nothing changes. */
  setCDTime(current: number, total: number): void {
    if (!(current > 0)) return;
    this.left = current + GRACE;
    this.total = total;
    this.counting = true;
    this.bg.active = true;
    this.draw();
  }
  resetCD(): void {
    this.counting = false;
    this.bg.active = false;
  }

  /** Ends a count; a producer that still waits begins its next one. */
  cdDownOver(): void {
    if (!this.counting) return;
    this.logger.debug('cd over. thing:', this.thing?.id);
    this.resetCD();
    this.callback?.();
    const { prod } = this.thing ?? {};
    if (prod?.isShowCD) this.setCDTime(prod.getCurCD(), prod.getTotalCD());
  }

  override update(dt: number): void {
    if (!this.counting) return;
    const isFast = !!this.thing && this.thing.accSince > 0 && isCD(this.thing);
    this.left -= isFast ? 2 * dt : dt;
    this.draw();
    if (this.left <= 0) this.cdDownOver();
  }
  private draw(): void {
    this.cd.fillRange = Math.min(1, Math.max(0, this.left / this.total));
  }
}
