import type { Node } from '../Node.ts';
import { Progress } from './Progress.ts';

/** Shows its progress as the width or height of a bar. */
export class Bar extends Progress {
  static readonly type: string = 'Bar';
  bar!: Node;
  /** the bar's length at 1 */
  totalLength = 100;
  vertical = false;

  protected show() {
    if (!this.bar) return;
    const length = this.totalLength * this.progress;
    if (this.vertical) this.bar.height = length;
    else this.bar.width = length;
    // a sliced picture can't be thinner than its borders, so an empty bar hides
    this.bar.active = length > 0;
  }
}
