import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Label } from '../../engine/Label.ts';
import type { LabelHelperNumAnim } from './LabelHelperNumAnim.ts';

/** The current number and the total. */
export class ProgressNum extends BaseComponent {
  static override readonly type = 'ui.ProgressNum';
  cur!: Label;
  /** rolls `cur` to a new number */
  anim: LabelHelperNumAnim | null = null;
  total!: Label;
  private most = 0;

  /** @param total -1 keeps the one there is */
  set(value: number, total = -1, noClamp = false): this {
    this.setTotal(total);
    write(noClamp ? value : Math.min(value, this.most), this.cur, this.anim);
    return this;
  }
  setTotal(total = -1): void {
    if (total === -1) return;
    this.most = total;
    this.total.text = `${total}`;
  }
  /** Rolls to a number; gives the seconds it takes. */
  play(value: number): number {
    return roll(Math.min(value, this.most), this.cur, this.anim);
  }
}

/** Shows a number at once, also when another one is still rolling. */
export function write(value: number, label: Label, anim: LabelHelperNumAnim | null): void {
  if (anim) anim.set(value);
  else label.text = `${value}`;
}
export function roll(value: number, label: Label, anim: LabelHelperNumAnim | null): number {
  if (anim) return anim.play(value);
  label.text = `${value}`;
  return 0.5;
}
