import { BaseComponent } from '../../core/BaseComponent.ts';
import { Formatter } from '../../core/Formatter.ts';
import { services } from '../../core/services.ts';
import { TIME_TYPE } from '../../core/time/TIME_TYPE.ts';
import type { Label } from '../../engine/Label.ts';

/** Counts down with a tick group, also over the time in the background. */
export class CountDown extends BaseComponent {
  static override readonly type = 'piece.CountDown';
  lbl: Label | null = null;
  private group = TIME_TYPE.SECOND;
  private left = 0;
  private ended: (() => void) | null = null;

  /** Joins a tick group, which it leaves whenever a count has ended; set() then starts one. */
  init(group: TIME_TYPE): void {
    this.group = group;
    services.timeManager.register(this, group);
  }
  set(seconds: number, ended: (() => void) | null = null): void {
    this.left = seconds;
    this.ended = ended;
    this.show();
    if (seconds > 0) services.timeManager.register(this, this.group);
  }
  uniUpdate(passed: number): void {
    if (this.left <= 0) return;
    this.left = Math.max(0, this.left - passed);
    this.show();
    if (this.left > 0) return;
    services.timeManager.unregister(this, this.group);
    this.ended?.();
  }
  private show(): void {
    if (this.lbl) this.lbl.text = Formatter.formatTime_day(this.left);
  }
  protected override onDestroy(): void {
    super.onDestroy();
    services.timeManager.unregister(this, this.group);
  }
}
