import { Formatter } from '../../core/Formatter.ts';
import { services } from '../../core/services.ts';
import { Component } from '../../engine/Component.ts';
import type { Label } from '../../engine/Label.ts';

/** seconds between questions whose answers bring nothing new */
const PATIENCE = 5;

/**
 * Shows how long something stays and asks for what comes after it. It reads the server's clock, so it's right also after
 * its section was out of sight or the game in the background.
 */
export class RefreshTime extends Component {
  static readonly type = 'RefreshTime';
  label!: Label;
  format: (seconds: number) => string = Formatter.formatTime_min;
  private end = 0;
  private ask: (() => void) | null = null;
  private asked = 0;

  /** @param end seconds of the server's clock */
  set(end: number, ask: () => void): void {
    this.end = end;
    this.ask = ask;
    this.update();
  }
  update(): void {
    if (!this.ask) return;
    const now = services.timeHolder.getTimeSec();
    this.label.text = this.format(Math.max(0, this.end - now));
    if (now < this.end || Math.abs(now - this.asked) < PATIENCE) return;
    this.asked = now;
    this.ask();
  }
}
