import { Component } from '../Component.ts';
import type { Node } from '../Node.ts';

/** Shows a share of 0 to 1 as the width or height of a bar. */
export class ProgressBar extends Component {
  static readonly type: string = 'ProgressBar';
  bar!: Node;
  /** the bar's length at 1 */
  totalLength = 100;
  vertical = false;
  private share = 0;

  get progress(): number {
    return this.share;
  }
  set progress(progress: number) {
    this.share = Math.min(1, Math.max(0, progress));
    this.show();
  }

  protected onLoad() {
    this.show();
  }
  private show() {
    if (!this.bar) return;
    const length = this.totalLength * this.share;
    if (this.vertical) this.bar.height = length;
    else this.bar.width = length;
    // a sliced picture can't be thinner than its borders, so an empty bar hides
    this.bar.active = length > 0;
  }
}
