// The server has one clock: `call.now`, in milliseconds since 1970. Starts, ends and daily resets are reckoned from it,
// never from the machine's. Tests move it (`new GameServer({ now })`, `world.pass()`), and so does
// `GAME_TIME="2026-12-24 23:59" npm start`; the day alone will do.

export const DAY = 86_400_000; // milliseconds

/** Messages tell most times in seconds. */
export const toSeconds = (time: number): number => Math.floor(time / 1000);

/** When the day of a moment began: at midnight where the server stands, as clients reckon too. Names the day as well. */
export const startOfDay = (now: number): number => new Date(now).setHours(0, 0, 0, 0);

/** When the next day begins, which may be 23 or 25 hours after this one. */
export const nextMidnight = (now: number): number => new Date(now).setHours(24, 0, 0, 0);

/** From its first midnight to its second. */
export const today = (now: number) => ({ start: startOfDay(now), end: nextMidnight(now) });

/** The midnight a number of days after that of a moment; with a negative number, before it. */
export const midnightAfter = (time: number, days: number): number => startOfDay(startOfDay(time) + (days + 0.5) * DAY);

/** A clock that shows this date and time now, or without one the machine's. */
export function clockFrom(time: string | undefined): () => number {
  if (!time) return Date.now;
  const isDay = /^[\d-]+$/.test(time); // which alone would mean midnight in Greenwich
  const ahead = new Date(isDay ? `${time} 00:00` : time).getTime() - Date.now();
  if (Number.isNaN(ahead)) throw new Error(`not a date and time such as "2026-12-24 23:59": ${time}`);
  return () => Date.now() + ahead;
}
