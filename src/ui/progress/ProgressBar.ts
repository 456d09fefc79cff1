import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';

/** A loading bar with its percentage, which can creep towards its target. */
export class ProgressBar extends BaseComponent {
  static override readonly type = 'game.ProgressBar';
  bar: Node | null = null;
  progressTip: Label | null = null;
  private _progress = 0;
  private _startLength = 0;
  private _endLength = 0;
  private target = 0;

  protected onLoad(): void {
    this.show();
  }

  get progress(): number {
    return this._progress;
  }
  set progress(progress: number) {
    this._progress = progress;
    this.show();
  }
  /** the bar's width at progress 0 */
  get startLength(): number {
    return this._startLength;
  }
  set startLength(length: number) {
    this._startLength = length;
    this.resize();
  }
  /** the bar's width at progress 1 */
  get endLength(): number {
    return this._endLength;
  }
  set endLength(length: number) {
    this._endLength = length;
    this.resize();
  }

  /** With `smooth` it creeps there, and only upwards. */
  setProgress(target: number, smooth: boolean): void {
    this.target = target;
    if (!smooth) this.progress = target;
  }
  override update(): void {
    if (this.target > this._progress) this.progress += 0.01 * (this.target - this._progress);
  }

  private show(): void {
    // rounded first, or 0.07 would show as 8%
    if (this.progressTip) this.progressTip.text = `${Math.ceil(Number((100 * this._progress).toFixed(6)))}%`;
    this.resize();
  }
  private resize(): void {
    if (this.bar) this.bar.width = this._startLength + (this._endLength - this._startLength) * this._progress;
  }
}
