import type { Timer } from '../platform.ts';

interface Entry extends Timer {
  at: number;
  readonly run: () => void;
  readonly every: number;
}

/** Timers on a clock that is moved by hand. */
export class TimerList {
  private entries: Entry[] = [];
  /** how far the clock was set ahead */
  private ahead = 0;

  /** @param uptime where the time begins that only passes */
  constructor(public uptime: number) {}

  get now(): number {
    return this.uptime + this.ahead;
  }
  /** Sets the clock, which moves no timer. */
  set now(time: number) {
    this.ahead = time - this.uptime;
  }

  get count(): number {
    return this.entries.length;
  }

  add(milliseconds: number, run: () => void, repeats: boolean): Timer {
    const length = Math.max(0, milliseconds);
    const entry: Entry = {
      at: this.uptime + length,
      run,
      every: repeats ? Math.max(1, length) : 0,
      cancel: () => {
        this.entries = this.entries.filter((e) => e !== entry);
      },
    };
    this.entries.push(entry);
    return entry;
  }

  /** Moves the clock and runs what becomes due, each at its own time, the earliest first. */
  pass(milliseconds: number): void {
    const end = this.uptime + milliseconds;
    while (this.passNext(end));
  }
  /** The same up to the first timer that is due by then; tells whether there was one. */
  passNext(end: number): boolean {
    const next = this.entries.reduce<Entry | null>((a, b) => (b.at <= end && (!a || b.at < a.at) ? b : a), null);
    this.uptime = next ? Math.max(this.uptime, next.at) : end;
    if (next?.every) next.at += next.every;
    else next?.cancel();
    next?.run();
    return !!next;
  }
}
