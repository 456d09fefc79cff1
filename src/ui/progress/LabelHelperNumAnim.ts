import { BaseComponent } from '../../core/BaseComponent.ts';
import { Label } from '../../engine/Label.ts';
import { stopTweens, tween } from '../../engine/motion/Tween.ts';

/** Rolls the number on its node's label to a new one, the longer the further. */
export class LabelHelperNumAnim extends BaseComponent {
  static override readonly type = 'ex.LabelHelperNumAnim';
  static override readonly needs = [Label];
  /** seconds for a change up to `min` */
  short = 0.2;
  /** seconds for a change from `max` on */
  long = 0.5;
  min = 1;
  max = 100;

  private get label(): Label {
    return this.node.getComponent(Label)!;
  }
  /** what the label shows; between two whole numbers it's the higher one */
  get shown(): number {
    return Number(this.label.text);
  }
  set shown(value: number) {
    this.label.text = `${Math.ceil(value)}`;
  }

  set(value: number): void {
    stopTweens(this);
    this.label.text = `${value}`;
  }
  getTime(target: number): number {
    const { short, long, min, max } = this;
    const change = Math.abs(target - this.shown);
    if (change >= max) return long;
    if (change <= min) return short;
    return Math.floor(100 * ((change / (max - min)) * (long - short) + short)) / 100;
  }
  /** Gives the seconds it takes. */
  play(target: number, seconds = this.getTime(target)): number {
    stopTweens(this);
    tween(this as LabelHelperNumAnim)
      .to(seconds, { shown: target })
      .start();
    return seconds;
  }
}
