import { expect, test } from 'vitest';
import { TimerList } from '../headless/TimerList.ts';
import { AwakeTime } from './AwakeTime.ts';

test.each([
  ['a slow moment counts', 2.5, 5],
  ['a sleep does not', 130, 134],
])('of a wait of 5 seconds %s', (_, gone, end) => {
  const timers = new TimerList(0);
  const time = new AwakeTime({
    uptime: () => timers.uptime,
    after: (milliseconds, run) => timers.add(milliseconds, run, false),
    every: (milliseconds, run) => timers.add(milliseconds, run, true),
  });
  let rang = 0;
  time.after(5000, () => {
    rang = timers.uptime;
  });
  timers.uptime += gone * 1000; // nothing runs
  timers.pass(200_000);
  expect(rang).toBe(end * 1000);
});
