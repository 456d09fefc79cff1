import { BaseComponent } from '../../core/BaseComponent.ts';
import { platform, type Timer } from '../../engine/platform.ts';
import { type Picture, Sprite } from '../../engine/Sprite.ts';

const SHORTEST = 0.02;

/** Shows pictures one after another, over and over. */
export class FrameAnimation extends BaseComponent {
  static override readonly type = 'FrameAnimation';
  static override readonly needs = [Sprite];
  /** an empty place leaves the picture before it showing */
  spriteFrames: readonly (Picture | null)[] = [];
  private _frameInterval = SHORTEST;
  private at = 0;
  private timer: Timer | null = null;

  /** seconds for each picture */
  get frameInterval(): number {
    return this._frameInterval;
  }
  set frameInterval(seconds: number) {
    this._frameInterval = Math.max(SHORTEST, seconds);
    if (this.timer) this.restart();
  }

  protected onEnable(): void {
    this.restart();
  }
  protected onDisable(): void {
    this.timer?.cancel();
    this.timer = null;
  }
  private restart(): void {
    this.timer?.cancel();
    this.show(0);
    this.timer = platform.every(this._frameInterval * 1000, () => this.show(this.at + 1));
  }
  private show(index: number): void {
    this.at = index % (this.spriteFrames.length || 1);
    const picture = this.spriteFrames[this.at];
    if (picture) this.node.getComponent(Sprite)!.frame = picture;
  }
}
