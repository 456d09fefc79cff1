import type { Point } from '../../engine/math.ts';
import { platform } from '../../engine/platform.ts';
import type { Thing } from '../Thing.ts';

/** A thing on its way to its cell. The cell is its own from the start; the view only shows the way. */
export interface Flight {
  /** a cell, a point in the world, or null for where the view is now */
  readonly from: number | Point | null;
  readonly seconds: number;
  /** new things pop up as they fly in */
  readonly isNew: boolean;
}

/** between two cells */
export const MOVE = 0.3;
/** the length of the clip with which a new thing pops up */
export const FLY_IN = 0.28;

/**
 * Sends a thing off. At the end `done` runs in any case; its argument tells whether the thing arrived, or was taken up,
 * destroyed or sent elsewhere on its way.
 */
function send(thing: Thing, flight: Flight, done: (arrived: boolean) => void): void {
  thing.flight = flight;
  thing.ctrl?.fly(flight);
  platform.after(flight.seconds * 1000, () => {
    const arrived = thing.flight === flight;
    if (arrived) {
      thing.flight = null;
      thing.ctrl?.land();
    }
    done(arrived);
  });
}

export const fly = (thing: Thing, from: Flight['from'], done: (arrived: boolean) => void): void =>
  send(thing, { from, seconds: MOVE, isNew: false }, done);
export const flyIn = (thing: Thing, from: Flight['from'], done: (arrived: boolean) => void): void =>
  send(thing, { from, seconds: FLY_IN, isNew: true }, done);
