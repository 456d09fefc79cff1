import type { Call } from '../Call.ts';
import type { EventName, Run } from './calendar.ts';

/** What a player has done in one run of an event. */
export interface Share {
  run: Run;
  /** what was left on its board went by mail, and it is closed */
  areThingsSent?: boolean;
}

export const isOver = ({ run }: Share, now: number): boolean => run.end * 1000 <= now;

interface Event<S extends Share> {
  name: EventName;
  begin(run: Run): S;
  /** whether something waits to be claimed after the end; without it nothing does */
  isOwed?(share: S): boolean;
}

/**
 * The player's share in the event's present run, or in the last one. A new run begins only when he has claimed what the
 * one before owes him.
 */
export function shareOf<S extends Share>({ now, runOf }: Call, kept: S | null, event: Event<S>): S | null {
  if (kept && isOver(kept, now) && event.isOwed?.(kept)) return kept;
  const run = runOf(event.name);
  return !run || kept?.run.start === run.start || run.end * 1000 <= now ? kept : event.begin(run);
}
