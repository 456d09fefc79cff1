/*
 * Keeps a number, a bar, a slider handle and two buttons in step. The buttons and `setProgress`
 * change the number and then place the bar and the handle by it, while a drag goes the other way
 * and derives the number from the handle. Both ways end in `refresh`, which sets the buttons and
 * reports the number. `init` gives the limits that the shares are worked out from.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Handler } from '../../engine/Node.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import type { Bar } from '../../engine/ui/Bar.ts';
import type { Slider } from '../../engine/ui/Slider.ts';
import type { ButtonFixed } from '../buttons/ButtonFixed.ts';
import { ButtonHelperCanGray } from '../buttons/ButtonHelperCanGray.ts';

/** Picks a whole number with a slider or with a plus and a minus button. */
export class ProgressSlider extends BaseComponent {
  static override readonly type = 'ex.ProgressSlider';
  slider!: Slider;
  progress!: Bar;
  /** grey at the low limit */
  bar: Sprite | null = null;
  /** each with a ButtonHelperCanGray */
  increase!: ButtonFixed;
  decrease!: ButtonFixed;
  private step = 1;
  private total = 0;
  private current = 0;
  private low = 0;
  private refreshed: ((value: number) => void) | null = null;

  protected onLoad(): void {
    this.slider.node.on('slide', this.slid, this);
    this.increase.node.on('click', () => this.move(this.step), this);
    this.decrease.node.on('click', () => this.move(-this.step), this);
  }

  /** @param total above `low` */
  init(current: number, total: number, low = 0, step = 1): void {
    Object.assign(this, { current, total, low, step });
    const { width } = this.progress.node;
    // the handle moves over the part above the low limit alone
    if (width !== 0) this.slider.node.width = ((total - low) / total) * width;
    // This also reports the starting number, so a callback set before `init` hears it.
    this.place();
  }
  setRefreshCallback(refreshed: (value: number) => void): void {
    this.refreshed = refreshed;
  }
  /** Listens to an event of the slider's node. */
  bindFunc(type: string, call: Handler, target: unknown): void {
    this.slider.node.on(type, call, target);
  }
  /**
   * A number at or below the low limit or above the total is ignored, not clamped.
   */
  setProgress(value: number): void {
    if (value <= this.low || value > this.total) return;
    this.current = value;
    this.place();
  }

  private slid(): void {
    const { total, low } = this;
    // The handle's 0 is the low limit, but the bar's 0 is zero. With limits 2 and 10, a handle at
    // 0.99 gives (0.99 * 8 + 2) / 10 = 0.992, and so the number 10.
    const share = (this.slider.progress * (total - low) + low) / total;
    this.progress.progress = share;
    const value = Math.round(share * total);
    // The bar follows every small movement; the callback hears only of a changed number.
    if (value === this.current) return;
    this.current = value;
    this.refresh();
  }
  private move(by: number): void {
    // A step past a limit ends on it: 3 less 3 gives 2 when the low limit is 2.
    const next = Math.min(this.total, Math.max(this.low, this.current + by));
    if (next === this.current) return;
    this.current = next;
    this.place();
  }
  private place(): void {
    const { current, total, low } = this;
    this.progress.progress = current / total;
    this.slider.progress = (current - low) / (total - low);
    this.refresh();
  }
  private refresh(): void {
    const { current, total, low } = this;
    this.decrease.node.getComponent(ButtonHelperCanGray)?.setInteractable(current !== low);
    this.increase.node.getComponent(ButtonHelperCanGray)?.setInteractable(current !== total);
    if (this.bar) this.bar.grayscale = current === low;
    this.refreshed?.(current);
  }
}
