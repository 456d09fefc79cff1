import { Bar } from '../../engine/ui/Bar.ts';

/** A bar that shows at least a little of every value but 0. */
export class ProgressBarExLimited extends Bar {
  static override readonly type = 'ex.ProgressBarExLimited';
  /** the smallest fill, as a share of the bar */
  lowLimit = 0;

  get progressEx(): number {
    return this.progress;
  }
  set progressEx(share: number) {
    this.progress = share === 0 ? 0 : Math.max(share, this.lowLimit);
  }
}
