import { beforeEach, expect, test } from 'vitest';
import { serviceList } from '../app/serviceList.ts';
import { Component } from '../engine/Component.ts';
import { World } from '../engine/headless/World.ts';
import { Logger } from './Logger.ts';
import { Singleton } from './Singleton.ts';
import { openServices } from './services.ts';
import { TCContext } from './TCContext.ts';

let world: World;
const seen: unknown[] = [];
const since = () => seen.splice(0);
const note = (what: unknown) => () => void seen.push(what);
beforeEach(() => {
  world = new World();
  openServices(serviceList);
  since();
});

test('a call queued by a queued call comes in the same phase, one queued by a frame function in the next frame', async () => {
  TCContext.callLater(() => {
    seen.push('first');
    TCContext.callLater(note('from the first'));
  });
  TCContext.callLater(
    function (this: string, ...values: number[]) {
      seen.push(`${this} ${values}`);
    },
    'receiver',
    1,
    2,
  );
  const once = (dt: number) => {
    TCContext.unscheduleUpdate(once);
    seen.push(dt);
    TCContext.callLater(note('from the frame function'));
  };
  TCContext.scheduleUpdate(once);
  TCContext.scheduleUpdate(once);
  TCContext.scheduleUpdate(note('after it'));
  await world.frames(1);
  expect(since()).toEqual(['first', 'receiver 1,2', 'from the first', 0.025, 'after it']);
  await world.frames(1);
  expect(since()).toEqual(['from the frame function', 'after it']);
  expect(() => TCContext.callLater(undefined as never)).toThrow('callback is null');
});

test('what throws is logged and stops nobody', async () => {
  const fail = () => {
    throw new Error('broken');
  };
  TCContext.callLater(fail);
  TCContext.callLater(note('queued'));
  TCContext.scheduleUpdate(fail);
  TCContext.scheduleUpdate(note('every frame'));
  await world.frames(1);
  expect(since()).toEqual(['queued', 'every frame']);
  expect(world.errors).toEqual([
    [expect.stringContaining('[TCContext] Error => name:Error msg:broken')],
    [expect.any(Error)],
  ]);
});

test('the waits end in the order of the phases', async () => {
  TCContext.waitForEndFrame().then(note('end'));
  TCContext.waitForAfterUpdate().then(note('after'));
  TCContext.waitForUpdate().then(note('update'));
  TCContext.waitForBeforeUpdate().then(note('before'));
  const before = Logger.frameCount;
  await world.frames(1);
  expect(since()).toEqual(['before', 'update', 'after', 'end']);
  expect(Logger.frameCount).toBe(before + 1);
});

test.each([
  [-3, 1],
  [0, 1],
  [1, 1],
  [5, 5],
])('waitFrames(%i) ends after %i frames', async (count, frames) => {
  let passed = 0;
  TCContext.waitFrames(count).then(() => seen.push(passed));
  for (; passed < 8; passed++) await world.frames(1);
  expect(since()).toEqual([frames - 1]);
});

test('waits by seconds go on while no frames run; a time-out fails, unless there is no time', async () => {
  await TCContext.waitSeconds(0);
  await TCContext.timeOutSeconds(-1);
  expect(world.timers.count).toBe(0);
  world.show(false);
  TCContext.waitSeconds(0.5).then(note('waited'));
  TCContext.timeOutSeconds(1).catch((error) => seen.push(error.message));
  await world.pass(0.9);
  expect(since()).toEqual(['waited']);
  await world.pass(0.2);
  expect(since()).toEqual(['timeout']);
});

test('each class is made once, on the node that outlives the scenes if it is a component', () => {
  class Plain {}
  class Other {}
  class View extends Component {}
  expect(TCContext.singletonPlainClass(Plain)).toBe(TCContext.singletonPlainClass(Plain));
  expect(TCContext.singletonPlainClass(Other)).toBeInstanceOf(Other);
  const view = TCContext.singletonComponent(View);
  expect(TCContext.singletonComponent(View)).toBe(view);
  expect(view.node).toBe(TCContext.persistNode);
  expect(view.node.name).toBe('tc_context');
});

test('a manager may ask for itself while it begins, and begins once', () => {
  class Manager extends Singleton<Manager>() {
    override _init() {
      seen.push(Manager.Instance);
    }
  }
  class Fragile extends Singleton<Fragile>() {
    static tries = 0;
    constructor() {
      super();
      if (!Fragile.tries++) throw new Error('not yet');
    }
  }
  const { Instance } = Manager;
  expect(since()).toEqual([Instance]);
  expect(Manager.Instance).toBe(Instance);
  expect(since()).toEqual([]);
  expect(() => Fragile.Instance).toThrow('not yet');
  expect(Fragile.Instance).toBeInstanceOf(Fragile);
});
