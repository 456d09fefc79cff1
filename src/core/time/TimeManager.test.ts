import { beforeEach, expect, test } from 'vitest';
import { serviceList } from '../../app/serviceList.ts';
import { World } from '../../engine/headless/World.ts';
import { EVT } from '../EVT.ts';
import { openServices, services } from '../services.ts';
import { TIME_TYPE } from './TIME_TYPE.ts';
import { TimeUtil } from './TimeUtil.ts';

const START = new Date(2026, 0, 5, 10, 30).getTime();
const { FREQUENT, SECOND, THRESHOLD, MINUTE, HOUR } = TIME_TYPE;
let world: World;
beforeEach(() => {
  world = new World({ now: START });
  openServices(serviceList);
});

/** notes the seconds that each call brings */
function user(...types: TIME_TYPE[]) {
  const calls: number[] = [];
  const made = { calls, uniUpdate: (seconds: number) => void calls.push(seconds) };
  for (const type of types) services.timeManager.register(made, type);
  return made;
}
const emitted = <E extends EVT>(event: E) => {
  const payloads: unknown[] = [];
  services.eventMgr.on(event, ((payload: unknown) => payloads.push(payload)) as never);
  return payloads;
};

test('a group runs on the first frame that reaches its period, with the time since its last run', async () => {
  const second = user(SECOND, SECOND);
  const frequent = user(FREQUENT);
  await world.pass(0.95);
  expect(second.calls).toEqual([]);
  expect(frequent.calls.length).toBeGreaterThanOrEqual(4);
  await world.pass(2.1);
  expect(second.calls).toHaveLength(3);
  for (const seconds of second.calls) {
    expect(seconds).toBeGreaterThanOrEqual(1);
    expect(seconds).toBeLessThan(1.03);
  }
});

test('after a long frame each group that is due runs once', () => {
  const users = [FREQUENT, SECOND, THRESHOLD].map((type) => user(type));
  world.loop.step(3.5);
  expect(users.map(({ calls }) => calls)).toEqual([[3.5], [3.5], []]);
});

test('an empty group stands still, and goes on from where it was', () => {
  const { timeManager } = services;
  const first = user(THRESHOLD);
  world.loop.step(3);
  timeManager.unregister(first, THRESHOLD);
  world.loop.step(60);
  timeManager.register(first, THRESHOLD);
  world.loop.step(1.5);
  expect(first.calls).toEqual([]);
  world.loop.step(0.5);
  expect(first.calls).toEqual([5]);
});

test('a user may leave or fail in its own call; the others are called all the same', () => {
  const { timeManager } = services;
  const leaver = { uniUpdate: () => timeManager.unregister(leaver, SECOND) };
  const failing = {
    uniUpdate() {
      throw new Error('broken');
    },
  };
  timeManager.register(leaver, SECOND);
  timeManager.register(failing, SECOND);
  const last = user(SECOND);
  const count = timeManager.userCount;
  world.loop.step(1);
  world.loop.step(1);
  expect(last.calls).toEqual([1, 1]);
  expect(timeManager.userCount).toBe(count - 1);
  expect(world.errors[0]).toEqual([
    expect.stringContaining('user.uniUpdate exception. e: Error => name:Error msg:broken'),
  ]);
});

test("the server's clock goes on with the frames; until it is known the device's counts", async () => {
  const { timeHolder, timeManager } = services;
  const seen: number[] = [];
  timeManager.register({ uniUpdate: () => seen.push(timeHolder.curTimestamp) }, SECOND);
  await world.pass(2);
  expect(timeHolder.getTime()).toBe(world.now());
  timeHolder.curTimestamp = 5_000_500;
  seen.length = 0;
  world.loop.step(1.25);
  expect(seen).toEqual([5_000_500]);
  expect([timeHolder.getTime(), timeHolder.getTimeSec()]).toEqual([5_001_750, 5001]);
});

test.each([
  ['known', 1_000_000_000_000],
  ['unknown', 0],
])('the return from the background catches up in one step, with the clock %s', async (_, clock) => {
  const { timeHolder } = services;
  const hides = emitted(EVT.GAME_HIDE_TO_BACKGROUND);
  const shows = emitted(EVT.GAME_BACK_TO_FOREGROUND);
  const users = [SECOND, MINUTE, HOUR].map((type) => user(type));
  timeHolder.curTimestamp = clock;
  world.show(false);
  const hidden = clock || world.now();
  await world.pass(125.7);
  expect([hides.length, shows.length, users[0]!.calls.length]).toEqual([1, 0, 0]);
  world.show(true);
  expect(users.map(({ calls }) => calls.map(Math.round))).toEqual([[126], [126], []]);
  expect(timeHolder.getTime()).toBe(hidden + 125_700);
  expect(shows).toEqual([{ passSec: 125 }]);
});

test('a device clock that was set back while hidden stops no group', async () => {
  const second = user(SECOND);
  const shows = emitted(EVT.GAME_BACK_TO_FOREGROUND);
  world.show(false);
  world.timers.now -= 3_600_000;
  world.show(true);
  expect(shows).toEqual([{ passSec: 0 }]);
  services.timeManager.setClock(world.now()); // the server tells the time before the first frame
  expect(services.timeHolder.getTime()).toBe(world.now());
  await world.pass(1.1);
  expect(second.calls).toHaveLength(1);
});

test("what a device slept through without telling passes once, when the server's time comes", async () => {
  const { timeHolder, timeManager } = services;
  const shows = emitted(EVT.GAME_BACK_TO_FOREGROUND);
  const second = user(SECOND);
  timeManager.setClock(world.now());
  await world.pass(0.5);
  world.timers.now += 3_600_000;
  timeManager.setClock(world.now());
  expect([second.calls.map(Math.round), timeHolder.getTime(), shows]).toEqual([
    [3601],
    world.now(),
    [{ passSec: 3600 }],
  ]);
  world.loop.step(3600); // some devices count the sleep with their next frame as well
  expect([second.calls.length, timeHolder.getTime()]).toEqual([1, world.now()]);

  // one that had no frames for a while counts it with the next one
  second.calls.length = 0;
  world.timers.pass(60_000);
  timeManager.setClock(world.now());
  expect(second.calls).toEqual([]);
  world.loop.step(60);
  expect([second.calls, timeHolder.getTime(), shows.length]).toEqual([[60], world.now(), 1]);
});

test('full hours of the server are announced', async () => {
  const hours = emitted(EVT.CERTAIN_HOUR_SHARP);
  services.timeManager; // it begins with its first use
  services.timeHolder.curTimestamp = new Date(2026, 0, 5, 17, 59, 58, 500).getTime();
  await world.pass(5);
  expect(hours).toEqual([18]);
});

test('parts of the clock, count-downs and days', () => {
  const { timeHolder } = services;
  timeHolder.curTimestamp = new Date(2026, 0, 5, 23, 59, 30, 700).getTime();
  expect([SECOND, MINUTE, HOUR, FREQUENT, THRESHOLD].map((type) => timeHolder.nowPart(type))).toEqual([
    30, 59, 23, -1, -1,
  ]);
  const now = timeHolder.getTimeSec();
  expect([90.2, 0, -5.5].map((left) => TimeUtil.calcCDSec(now + left))).toEqual([91, 0, -5]);
  expect(TimeUtil.isToay(timeHolder.getTime() - 60_000)).toBe(true);
  expect(TimeUtil.isToay(timeHolder.getTime() + 60_000)).toBe(false);
  expect(TimeUtil.isSameDay(new Date(2025, 0, 5).getTime(), new Date(2026, 0, 5).getTime())).toBe(false);
});
