/*
 * Checks that a day runs from one local midnight to the next, even where the clocks change, and
 * that a clock set from text runs on from the given time.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { clockFrom, nextMidnight, startOfDay } from './days.ts';

afterEach(() => vi.unstubAllEnvs());

test.each([
  ['Asia/Shanghai', '2026-12-23T16:00Z', '2026-12-24T16:00Z'],
  ['Europe/Berlin', '2026-03-28T23:00Z', '2026-03-29T22:00Z'], // an hour is left out
])('a day in %s begins at its own midnight', (zone, start, end) => {
  vi.stubEnv('TZ', zone);
  const [from, to] = [Date.parse(start), Date.parse(end)];
  // The first, an inner and the last millisecond; the inner one, two and a half hours in, lies
  // past Berlin's skipped hour.
  for (const moment of [from, from + 9_000_000, to - 1])
    expect([startOfDay(moment), nextMidnight(moment)]).toEqual([from, to]);
  expect(startOfDay(to)).toBe(to);
});

test('the clock can be set, and goes on from there', () => {
  const off = (time: string, start: Date) => Math.abs(clockFrom(time)() - start.getTime());
  // The tolerance covers the time that passes between setting the clock and reading it.
  expect(off('2026-12-24 23:59', new Date(2026, 11, 24, 23, 59))).toBeLessThan(5000);
  expect(off('2026-12-24', new Date(2026, 11, 24))).toBeLessThan(5000);
  expect(() => clockFrom('tomorrow')).toThrow('tomorrow');
  expect(clockFrom('')).toBe(Date.now);
});
