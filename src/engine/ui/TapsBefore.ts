import { frame } from '../frame.ts';
import type { Point } from '../math.ts';
import { Touch } from '../Touch.ts';

/** how soon and how near quick taps follow each other, in milliseconds and units */
const [SOON, NEAR] = [500, 60];

/**
 * The taps on a button that were meant for what stood there before: those of a run of quick taps that began before it
 * came or changed its meaning. They are left out for half a second, or longer where they would cost something; who taps
 * on has seen by then what he taps on.
 */
export class TapsBefore {
  /** where the last of them was; none once a tap was meant for what there is now */
  private before: Point | null = null;
  private since = 0;
  private hiddenAt = -1;

  /** @param longest for how many milliseconds they are left out at most */
  constructor(private readonly longest = SOON) {}

  /** @param ago for how many milliseconds one could see already what there is now */
  begin(ago = 0): void {
    this.before = Touch.current.last?.screen ?? null;
    this.since = frame.seen - ago;
  }
  hide(): void {
    this.hiddenAt = frame.seen;
  }
  show(): void {
    if (this.hiddenAt < frame.seen) this.begin(); // many views hide all and show some, to refresh themselves
  }

  includes({ x, y }: Point): boolean {
    const { last } = Touch.current;
    const isHere = (at: Point) => Math.hypot(x - at.x, y - at.y) < NEAR;
    const isOneMore =
      !!last &&
      !!this.before &&
      isHere(last.screen) &&
      isHere(this.before) &&
      frame.seen - Math.max(this.since, last.time) < SOON &&
      frame.seen - this.since < this.longest;
    if (!isOneMore) this.before = null;
    return isOneMore;
  }
}
