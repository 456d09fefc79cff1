import { beforeEach, expect, test } from 'vitest';
import { serviceList } from '../../app/serviceList.ts';
import { World } from '../../engine/headless/World.ts';
import { Node, type NodeEvent } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import { EVT } from '../EVT.ts';
import { openServices, services } from '../services.ts';
import { CustomEventProxy } from './CustomEventProxy.ts';
import { EventMatcher } from './EventMatcher.ts';
import { TCEvent } from './TCEvent.ts';

let world: World;
const seen: unknown[] = [];
const since = () => seen.splice(0);
beforeEach(() => {
  world = new World();
  openServices(serviceList);
  since();
});

test('the catalogue keeps its numbers', () => {
  const numbers = Object.values(EVT).filter((value) => typeof value === 'number');
  expect(numbers).toEqual(Array.from({ length: 260 }, (_, i) => i));
  expect([EVT[141], EVT[142], EVT.JAVA_SDK_PAY_RESULT]).toEqual(['MAX', 'STORE_BUY_LIMITED_SALE_RSP', 258]);
});

test('listeners hear in their order, each registration once, with the payload and on their receiver', () => {
  const { eventMgr } = services;
  function heard(this: unknown, ...payload: unknown[]) {
    seen.push([this, ...payload]);
  }
  eventMgr.on(EVT.PROPERTY_UPDATED, heard, 'b');
  eventMgr.on(EVT.PROPERTY_UPDATED, heard, 'a', true);
  eventMgr.on(EVT.PROPERTY_UPDATED, heard, 'b');
  eventMgr.emit(EVT.PROPERTY_UPDATED, PropertyType.Gold);
  eventMgr.emit(EVT.PROPERTY_UPDATED, ...([PropertyType.Gold, 'more'] as unknown as [PropertyType]));
  eventMgr.off(EVT.PROPERTY_UPDATED, heard, 'b');
  eventMgr.emit(EVT.PROPERTY_UPDATED, PropertyType.Gold);
  expect(since()).toEqual([
    ['b', 4],
    ['a', 4],
    ['b', 4, 'more'],
  ]);
  expect(eventMgr.listenerCount).toBe(0);
});

test('a listener that leaves or is destroyed during an emission hears nothing more; a new one waits for the next', () => {
  const { eventMgr } = services;
  const gone = new Node('gone');
  const later = () => seen.push('later');
  eventMgr.on(EVT.TABLE_READ, () => {
    seen.push('first');
    eventMgr.off(EVT.TABLE_READ, later);
    gone.destroy();
    eventMgr.on(EVT.TABLE_READ, () => seen.push('new'), 'new', true);
  });
  eventMgr.on(EVT.TABLE_READ, later);
  eventMgr.on(EVT.TABLE_READ, () => seen.push('gone'), gone);
  eventMgr.emit(EVT.TABLE_READ, { name: 'Thing', ary: [] });
  expect(since()).toEqual(['first']);
  eventMgr.emit(EVT.TABLE_READ, { name: 'Thing', ary: [] });
  expect(since()).toEqual(['first', 'new']);
  expect(eventMgr.listenerCount).toBe(2);
});

test('a listener that throws ends this emission alone, and the current event is right throughout', () => {
  const { eventMgr } = services;
  let fails = true;
  const look = () => seen.push(EVT[eventMgr.curEvent()]);
  eventMgr.on(EVT.MODULES_LOADED, () => {
    look();
    eventMgr.emit(EVT.AFTER_TAG_INIT);
    look();
    if (fails) throw new Error('broken');
  });
  eventMgr.on(EVT.MODULES_LOADED, () => seen.push('last'));
  eventMgr.on(EVT.AFTER_TAG_INIT, look);
  eventMgr.emit(EVT.MODULES_LOADED);
  expect(since()).toEqual(['MODULES_LOADED', 'AFTER_TAG_INIT', 'MODULES_LOADED']);
  expect(world.errors).toEqual([[expect.stringContaining('event handler error MODULES_LOADED Error => ')]]);
  expect(eventMgr.curEvent()).toBe(EVT.MIN);
  fails = false;
  eventMgr.emit(EVT.MODULES_LOADED);
  expect(since().at(-1)).toBe('last');
});

test('each emission is logged, but for the one that comes every second', () => {
  services.eventMgr.emit(EVT.AD_CHANGE, 1);
  services.eventMgr.emit(EVT.CS_LOGIN_SUCCESS);
  const lines = world.printed.map(({ values }) => values.join()).filter((line) => line.includes('[Event]'));
  expect(lines).toEqual([expect.stringMatching(/\[DEBUG\]\[EventManager\] \[Event\] emit: CS_LOGIN_SUCCESS$/)]);
});

test('a wait gives the next payload, or fails with the event and the time', async () => {
  const { eventMgr } = services;
  const good = eventMgr.waitForEventAsync(EVT.BOARD_CHANGE);
  eventMgr.emit(EVT.BOARD_CHANGE, 2);
  expect(await good).toBe(2);
  const bad = eventMgr.waitForEventAsync(EVT.BOARD_CHANGE, 2).catch((reason) => seen.push(reason));
  await world.pass(1.9);
  expect(since()).toEqual([]);
  await world.pass(0.2);
  await bad;
  expect(since()).toEqual(['waitForEventAsync BOARD_CHANGE timeout: 2 sec']);
  expect([eventMgr.listenerCount, world.timers.count]).toEqual([0, 0]);
});

test.each<[string, EVT[], EVT[], number]>([
  ['in order', [1, 10], [1, 10, 1, 10], 1],
  ['in another order', [1, 10], [10, 1], 1],
  ['one of them twice', [1, 10], [1, 1], 0],
  ['none asked for', [], [1, 10], 0],
])('a matcher calls once all events came: %s', (_, wanted, emitted, calls) => {
  new EventMatcher().register(wanted, () => seen.push('all'));
  for (const event of emitted) services.eventMgr.emit(event as EVT.AFTER_TABLE_READ);
  expect(since()).toHaveLength(calls);
});

test('node events are used again, a hundred at most', async () => {
  const events = Array.from({ length: 150 }, (_, i) => TCEvent.fromPool('a', false, i));
  for (const event of [...events, events[0]!]) event.recycle();
  expect(events[99]!.detail).toBe(99);
  await world.frames(1);
  const again = TCEvent.fromPool('b', true, 'new');
  expect(again).toBe(events[99]);
  expect(again).toMatchObject({ type: 'b', bubbles: true, detail: 'new', instanceId: events[0]!.instanceId + 99 });
  const others = Array.from({ length: 100 }, () => TCEvent.fromPool('c', true));
  expect(others.filter((event) => events.includes(event))).toHaveLength(99);
});

test('the proxy sends up what its prefab says', () => {
  const entry = (name: string, value: string) => ({ name, value });
  const data = [entry('k', '1'), entry('k', '2'), entry('m', 'x'), entry('k', '3'), entry('e', ''), entry('e', '2')];
  const child = node('child', {}, [make(CustomEventProxy, { eventName: 'bought', data })]);
  const top = node('top', {}, [child]);
  top.on('bought', ({ detail }: NodeEvent) => seen.push(detail));
  child.getComponent(CustomEventProxy)!.dispatch();
  expect(since()).toEqual([{ target: child, data: { k: ['1', '2', '3'], m: 'x', e: '2' } }]);
});
