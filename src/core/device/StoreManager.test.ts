import { beforeEach, expect, test } from 'vitest';
import { serviceList } from '../../app/serviceList.ts';
import { World } from '../../engine/headless/World.ts';
import { openServices, services } from '../services.ts';
import { DailyTimesCtrlModule } from '../time/DailyTimesCtrlModule.ts';

const LATE = new Date(2026, 0, 5, 23, 59).getTime();
let world: World;
/** the same device, started anew */
const restart = () => openServices(serviceList);
beforeEach(() => {
  world = new World({ now: LATE });
  restart();
});

test('settings come back after a restart as they were', () => {
  const { storeManager } = services;
  expect(storeManager.getItem('music')).toBeUndefined();
  storeManager.setItem('music', 0);
  storeManager.setItem('ShopSimple', { day: '20260105', isUse: true });
  storeManager.setItem('old', 'x');
  storeManager.removeItem('old');
  expect(JSON.parse(world.storage.get('123')!)).toEqual({ music: 0, ShopSimple: { day: '20260105', isUse: true } });
  restart();
  expect(services.storeManager.getItem('music')).toBe(0);
  expect(services.storeManager.getItem('ShopSimple')).toEqual({ day: '20260105', isUse: true });
  services.storeManager.removeAll();
  expect([services.storeManager.getAll(), world.storage.get('123')]).toEqual([{}, null]);
});

test.each([
  ['{"music":', 1],
  ['[1]', 1],
  ['null', 1],
  ['', 0],
])('stored settings that read %j give an empty start', (text, errors) => {
  world.storage.set('123', text);
  expect(services.storeManager.getItem('music')).toBeUndefined();
  services.storeManager.setItem('music', 1);
  expect(world.storage.get('123')).toBe('{"music":1}');
  expect(world.errors).toHaveLength(errors);
});

test('a full store costs the setting alone', () => {
  world.storage.set = () => {
    throw new Error('full');
  };
  services.storeManager.setItem('music', 0);
  expect(services.storeManager.getItem('music')).toBe(0);
  expect(world.errors).toHaveLength(1);
});

/** A run of the game, in which a popup may show three times a day; tells how often it did. */
function run(tries: number): number {
  restart();
  const times = new DailyTimesCtrlModule();
  times.register('early');
  times.init();
  times.register('bingo_pop');
  times.register('bingo_pop');
  let shown = 0;
  for (let i = 0; i < tries; i++)
    for (const key of ['early', 'bingo_pop'])
      times.checkExec(key, (count) => {
        if (count < 3) shown++;
        return count < 3;
      });
  return shown / 2;
}

test('counters begin anew with the first run of a day', () => {
  expect(run(2)).toBe(2);
  expect(run(5)).toBe(1);
  expect(run(5)).toBe(0);
  world.timers.now += 120_000; // past midnight
  expect(run(5)).toBe(3);
  services.storeManager.setItem('login_time', 'no number');
  expect(run(5)).toBe(3);
  expect(services.storeManager.getItem('login_time')).toBe(String(world.now()));
});

test('a key that nobody registered only warns', () => {
  const times = new DailyTimesCtrlModule();
  times.checkExec('nobody', () => true);
  times.register('key');
  times.checkExec('key', undefined as never);
  const warnings = world.printed.filter(({ level }) => level === 'warn').map(({ values }) => String(values));
  expect(warnings).toEqual([
    expect.stringContaining('[DAILYTIMES] key not registered! key=nobody'),
    expect.stringContaining('[DAILYTIMES] no callback!'),
  ]);
  expect([times.get('nobody'), times.get('key')!.times]).toEqual([undefined, 0]);
});
