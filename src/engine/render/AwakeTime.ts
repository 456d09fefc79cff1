import type { Platform, Timer } from '../platform.ts';

/** how often it looks at the clock, and how much passes at most between two looks of a page that runs, if slowly */
const LOOKS = 1000;
const LONGEST = 3000;

/**
 * The time for which the page really ran. While the device sleeps or the browser freezes the page their clocks go on,
 * and what became due meanwhile rings as it wakes. But nobody has waited then, since no answer could come.
 */
export class AwakeTime {
  private last: number;
  private slept = 0;

  constructor(private readonly device: Pick<Platform, 'uptime' | 'after' | 'every'>) {
    this.last = device.uptime();
    device.every(LOOKS, this.uptime);
  }

  uptime = (): number => {
    const now = this.device.uptime();
    const passed = now - this.last;
    if (passed > LONGEST) this.slept += passed - LOOKS; // it ran until the next look was due, at most
    this.last = now;
    return now - this.slept;
  };

  after = (milliseconds: number, run: () => void): Timer => {
    const end = this.uptime() + milliseconds;
    const ring = () => {
      const left = end - this.uptime();
      if (left < 1) run();
      else timer = this.device.after(left, ring);
    };
    let timer = this.device.after(milliseconds, ring);
    return { cancel: () => timer.cancel() };
  };
}
