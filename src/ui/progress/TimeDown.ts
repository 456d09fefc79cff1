/*
 * Takes a whole interval off the seconds left once the frame times have added up to one, and
 * writes the rest to the label. `initTime` starts or restarts the count, and `update` carries it
 * on until nothing is left.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import { Formatter } from '../../core/Formatter.ts';
import { Label } from '../../engine/Label.ts';

/** how the seconds are written, by the Formatter's function */
export enum E_TimeType {
  formatTimeStr = 'formatTimeStr',
  formatTime_min = 'formatTime_min',
  formatTime_day = 'formatTime_day',
}

/** Counts down on its node's label, in steps of its own, while the node is shown. */
export class TimeDown extends BaseComponent {
  static override readonly type = 'TimeDown';
  private label: Label | null = null;
  private paused = false;
  private interval = 1;
  private left = 0;
  private toNext = 1;
  private ended: (() => void) | null = null;
  private format = E_TimeType.formatTimeStr;

  protected onLoad(): void {
    this.label = this.node.getComponent(Label);
  }

  /**
   * A pause that is already set stays in force.
   */
  initTime(
    seconds: number,
    interval: number,
    ended: (() => void) | null = null,
    format = E_TimeType.formatTimeStr,
  ): void {
    this.left = seconds;
    this.toNext = this.interval = interval;
    this.ended = ended;
    this.format = format;
    this.show();
  }
  setPause(paused: boolean): void {
    this.paused = paused;
  }
  override update(dt: number): void {
    if (this.left <= 0 || this.paused) return;
    this.toNext -= dt;
    if (this.toNext > 0) return;
    this.toNext = this.interval;
    this.left -= this.interval;
    // From 125 in steps of 60 it shows 65 and 5; the next step gives -55, which ends the count
    // without being written.
    if (this.left >= 0) this.show();
    if (this.left <= 0) this.ended?.();
  }
  private show(): void {
    if (this.label) this.label.text = Formatter[this.format](this.left);
  }
}
