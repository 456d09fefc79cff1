/*
 * Plays ten simulated minutes on a headless World and checks how ticks, the clock, deferred
 * actions and waits come through a minute in the background. Callbacks note what happened and when
 * in one diary, while every tick type sums up its runs and seconds. All of them are registered
 * before time moves, so the expected moments count from one start.
 */
import { expect, test } from 'vitest';
import { serviceList } from '../../app/serviceList.ts';
import { World } from '../../engine/headless/World.ts';
import { GameBehaviour } from '../behaviours/GameBehaviour.ts';
import { EVT } from '../EVT.ts';
import { openServices, services } from '../services.ts';
import { TCContext } from '../TCContext.ts';
import { TIME_TYPE } from './TIME_TYPE.ts';

test('ten minutes with a break: ticks, clock, deferred actions and waits', async () => {
  const world = new World();
  const popups = { openedPopupArr: [{}] as unknown[], isInCreating: false };
  openServices({ ...serviceList, popupManager: () => popups, effectLayer: () => undefined } as never);
  const { timeManager, timeHolder, eventMgr } = services;
  const begin = world.now();
  const SERVER = new Date(2026, 0, 5, 11, 55).getTime();
  timeHolder.curTimestamp = SERVER;

  const diary: [seconds: number, what: string][] = [];
  // Returns a callback and writes nothing yet; rounding to whole seconds absorbs the length of a
  // frame.
  const note = (what: string) => () => void diary.push([Math.round((world.now() - begin) / 1000), what]);
  const ticks = Array.from({ length: TIME_TYPE.MAX }, (_, type) => {
    const group = { runs: 0, seconds: 0 };
    const uniUpdate = (seconds: number) => {
      group.runs++;
      group.seconds += seconds;
    };
    timeManager.register({ uniUpdate }, type);
    return group;
  });
  eventMgr.on(EVT.GAME_HIDE_TO_BACKGROUND, note('hidden'));
  eventMgr.on(EVT.GAME_BACK_TO_FOREGROUND, ({ passSec }) => note(`back after ${passSec}`)());
  const hours: number[] = [];
  eventMgr.on(EVT.CERTAIN_HOUR_SHARP, (hour) => hours.push(hour));
  // The open popup holds both back until it closes at 60 s; then the one given 1 runs first,
  // though invoked second.
  new GameBehaviour(note('card')).invoke();
  new GameBehaviour(note('urgent'), null, 1).invoke();
  TCContext.waitSeconds(150).then(note('150 seconds'));
  // Hidden time has no frames: 120 s give 4800, and the other 1200 take 30 s after the return at
  // 180, hence 210.
  TCContext.waitFrames(150 * 40).then(note('6000 frames'));
  eventMgr.waitForEventAsync(EVT.FIRST_ENTER_GAME, 400).catch(note('nobody entered'));

  await world.pass(60);
  popups.openedPopupArr = []; // the player closes the last popup
  await world.pass(60);
  world.show(false);
  await world.pass(60);
  world.show(true);
  await world.pass(420);

  expect(diary).toEqual([
    [60, 'urgent'],
    [60, 'card'],
    [120, 'hidden'],
    [150, '150 seconds'],
    [180, 'back after 60'],
    [210, '6000 frames'],
    [400, 'nobody entered'],
  ]);
  expect(hours).toEqual([12]);
  // A precision of -1 allows a difference below 5 ms.
  expect(timeHolder.getTime()).toBeCloseTo(SERVER + 600_000, -1);
  // each knows the whole time but for what has passed since its last run
  const periods = [0.2, 1, 5, 60];
  // The game is shown for 540 s. A period of 60 thus means 8 to 10 runs, yet their seconds also
  // cover the hidden minute.
  for (const [type, period] of periods.entries()) {
    const { runs, seconds } = ticks[type]!;
    expect(seconds).toBeGreaterThan(600 - period - 0.03);
    expect(seconds).toBeLessThanOrEqual(600.01);
    expect(runs).toBeLessThanOrEqual(Math.ceil(540 / period) + 1);
    expect(runs).toBeGreaterThan((540 / period) * 0.88);
  }
  expect(ticks[TIME_TYPE.HOUR]!.runs).toBe(0);
  expect(world.errors).toEqual([]);
});
