import { services } from '../core/services.ts';
import { TimeUtil } from '../core/time/TimeUtil.ts';
import { atMidnight } from './features.ts';

/** Asks for what a day brings when one has begun while the game was open or slept. */
export class Midnight {
  private day = services.timeHolder.getTime();

  /** Once a second. */
  uniUpdate(): void {
    if (TimeUtil.isToay(this.day)) return;
    this.day = services.timeHolder.getTime();
    for (const ask of atMidnight) ask();
  }
}
