import { DAY, startOfDay } from '../days.ts';

/** One time that an event runs, in Unix seconds; the end is the first second without it. */
export interface Run {
  start: number;
  end: number;
}

/**
 * How many weeks lie between the beginnings of an event, in which week it first comes, and how many it lasts. Of those
 * with a board or orders one runs at a time.
 */
const rota = {
  pass: { every: 4, first: 0, lasts: 4 },
  blindBox: { every: 4, first: 0, lasts: 4 },
  memorial: { every: 4, first: 0, lasts: 1 },
  treasure: { every: 4, first: 1, lasts: 1 },
  makeup: { every: 4, first: 2, lasts: 1 },
  bingo: { every: 4, first: 3, lasts: 1 },
  jigsaw: { every: 2, first: 0, lasts: 1 },
} as const;
export type EventName = keyof typeof rota;

/** When a week begins, counted from a Monday. */
const startOfWeek = (week: number) => new Date(2026, 0, 5 + 7 * week).getTime();
const weekOf = (now: number) => Math.floor(Math.round((startOfDay(now) - startOfWeek(0)) / DAY) / 7);

/** The week of a moment, from Monday's midnight on. */
export const weekAt = (now: number): Run => ({
  start: startOfWeek(weekOf(now)) / 1000,
  end: startOfWeek(weekOf(now) + 1) / 1000,
});

/** Tells the weeks in which runs begin apart. */
export const weekNumber = ({ start }: Run): number => Math.round((start * 1000) / (7 * DAY));

/** Names from a setting, such as "memorial,pass". */
export function eventsFrom(names: string | undefined): EventName[] | undefined {
  const events = names?.split(',').map((name) => name.trim());
  const unknown = events?.find((name) => !Object.hasOwn(rota, name));
  if (unknown !== undefined) throw new Error(`no event is called "${unknown}", only ${Object.keys(rota).join(', ')}`);
  return events as EventName[] | undefined;
}

/** The events' calendar. With names these run all the time, a week after the other, and no others do. */
export function calendar(named?: readonly EventName[]) {
  /** The event's last run that has begun; it may be over. */
  return (event: EventName, now: number): Run | null => {
    if (named && !named.includes(event)) return null;
    const { every, first, lasts } = named && rota[event].lasts === 1 ? { every: 1, first: 0, lasts: 1 } : rota[event];
    const begun = first + Math.floor((weekOf(now) - first) / every) * every;
    return { start: startOfWeek(begun) / 1000, end: startOfWeek(begun + lasts) / 1000 };
  };
}
