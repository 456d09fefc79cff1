import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Label } from '../../engine/Label.ts';
import { stopTweens, tween } from '../../engine/motion/Tween.ts';
import type { Node } from '../../engine/Node.ts';
import type { LabelHelperNumAnim } from './LabelHelperNumAnim.ts';
import type { ProgressBarExLimited } from './ProgressBarExLimited.ts';
import { roll, write } from './ProgressNum.ts';

/** A bar with the current number and the total. */
export class ProgressWithNum extends BaseComponent {
  static override readonly type = 'piece.ProgressWithNum';
  progress!: ProgressBarExLimited;
  cur!: Label;
  /** rolls `cur` to a new number */
  anim: LabelHelperNumAnim | null = null;
  total!: Label;
  /** holds the numbers */
  numNode: Node | null = null;
  full: Node | null = null;
  private most = 0;

  /** @param total -1 keeps the one there is */
  set(value: number, total = -1): this {
    this.setTotal(total);
    stopTweens(this.progress);
    write(Math.min(value, this.most), this.cur, this.anim);
    this.progress.progressEx = value >= this.most ? 1 : value / this.most;
    return this;
  }
  setTotal(total = -1): void {
    if (total === -1) return;
    this.most = total;
    this.total.text = `${total}`;
  }
  /** Rolls the number and the bar in the same time. */
  play(value: number): void {
    const goal = Math.min(value, this.most);
    const seconds = roll(goal, this.cur, this.anim);
    stopTweens(this.progress);
    tween(this.progress)
      .to(seconds, { progressEx: goal / this.most })
      .start();
  }

  showNum(shown: boolean): void {
    if (this.numNode) this.numNode.active = shown;
  }
  showFull(shown: boolean): void {
    if (this.full) this.full.active = shown;
  }
}
