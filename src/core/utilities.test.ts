/*
 * Checks the core's small helpers, from lists and numbers to settings, project data and texture
 * statistics, against worked values. Each test gets a new headless World and opens the services;
 * the tests take the clock from that world and read back what was printed from world.printed.
 * Where a test changes a global or a property of a shared object, the change has to be undone, or
 * later tests would see it.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { serviceList } from '../app/serviceList.ts';
import { assets } from '../engine/assets/assets.ts';
import { World } from '../engine/headless/World.ts';
import type { MiniGameHost } from '../engine/MiniGameHost.ts';
import { Node } from '../engine/Node.ts';
import { screen } from '../engine/screen.ts';
import { PropertyType } from '../net/schema/enums.ts';
import { joined } from '../net/schema/joined.ts';
import { ColorUtil } from './ColorUtil.ts';
import { ScreenUtil } from './device/ScreenUtil.ts';
import {
  clone,
  contains,
  containsAll,
  findAllByProperty,
  findOneByProperty,
  getRandomIndex,
  getRandomItem,
  remove,
  shuffle,
} from './lists.ts';
import { getClassName, Module } from './Module.ts';
import { profiler } from './profiler.ts';
import { Random } from './Random.ts';
import { centerResize, getRandomPoint } from './rects.ts';
import { Sequence } from './Sequence.ts';
import { StringUtil } from './StringUtil.ts';
import { openServices, services } from './services.ts';
import { ViewUtils } from './ViewUtils.ts';

let world: World;
beforeEach(() => {
  world = new World();
  openServices(serviceList);
});
// A global outlives the test that set it; left in place, it could decide the settings that a later
// test reads.
afterEach(() => {
  globalThis.__TC_SETTINGS__ = undefined;
});

test('rooms join their entries, and none replaces that of another', () => {
  expect(joined<object>({ a: 1 }, { b: 2 })).toEqual({ a: 1, b: 2 });
  expect(() => joined<object>({ a: 1 }, { b: 2 }, { a: 3 })).toThrow('two entries for a');
});

test('lists', () => {
  const list = [1, 2, 1, 3];
  expect([remove(list, 1), list]).toEqual([2, [2, 3]]);
  const withZero = [0, 1];
  // A falsy value makes remove() return 0 before it looks at the list, so the 0 stays.
  expect([remove(withZero, 0), withZero]).toEqual([0, [0, 1]]);
  // includes() alone would find the undefined here; contains() turns missing values away first.
  expect(contains([undefined], undefined)).toBe(false);
  expect([containsAll([1, 2], [2]), containsAll([1], [1, 2]), containsAll([], [])]).toEqual([true, false, true]);
  expect([getRandomIndex([]), getRandomItem([]), getRandomItem([7])]).toEqual([-1, undefined, 7]);
  const rows = [
    { id: 1, n: 0 },
    { id: 2, n: 1 },
    { id: 3, n: 1 },
  ];
  expect([findAllByProperty(rows, 'n', 1), findOneByProperty(rows, 'n', 1)]).toEqual([rows.slice(1), rows[1]]);
  const numbers = Array.from({ length: 50 }, (_, i) => i);
  const before = clone(numbers);
  const mixed = shuffle(numbers);
  expect(numbers).toEqual(before);
  // With 50 entries the old order has next to no chance of coming up again; with a handful this
  // would fail now and then.
  expect(mixed).not.toEqual(before);
  expect(mixed.sort((a, b) => a - b)).toEqual(before);
});

test('numbers', () => {
  const random = new Random(1);
  // The seed becomes 9301 * 1 + 49297 = 58598, and 58598 * 100 / 233280 = 25.1 is cut to 25.
  expect([random.nextRandomInRange(0, 100), random.seed]).toEqual([25, 58598]);
  expect(new Random().seed).toBe(world.now());
  // The two that share draw from one count kept under the class in `instances`, so they start at 1
  // only if nobody has drawn from it before.
  const [own, other, shared, sharing] = [new Sequence(), new Sequence(), new Sequence(true), new Sequence(true)];
  expect([own.next(), own.next(), other.next(), shared.next(), sharing.next(), shared.next()]).toEqual([
    1, 2, 1, 1, 2, 3,
  ]);
});

test('colours and rectangles', () => {
  // Pure red gives 30 * 255 / 100 = 76.5, cut to 76 or 0x4c, which is then repeated in all three
  // channels.
  expect([ColorUtil.toGray(0xff0000), ColorUtil.toGray(0xffffff), ColorUtil.toGray()]).toEqual([
    0x4c4c4c, 0xffffff, 0x7f7f7f,
  ]);
  const rect = { x: 10, y: 10, width: 20, height: 40 };
  const point = getRandomPoint(rect);
  expect(point.x >= 10 && point.x < 30 && point.y >= 10 && point.y < 50).toBe(true);
  // The rectangle itself is changed and returned, so the random point has to be checked before.
  // The new corner is 10 + (20 - 10) / 2 = 15 and 10 + (40 - 80) / 2 = -10.
  expect(centerResize(rect, 10, 80)).toBe(rect);
  expect(rect).toEqual({ x: 15, y: -10, width: 10, height: 80 });
});

// The lengths 0 to 4 cover each padding. The last text, 0x141, keeps only 0x41 and so encodes like
// "A", as "QQ==".
test.each(['', 'f', 'fo', 'foo', 'Ünï\u00ff', '\u0141'])(
  'base64 of %j takes the low byte of each character',
  (text) => {
    expect(StringUtil.base64encode(text)).toBe(Buffer.from(text, 'latin1').toString('base64'));
  },
);

test('encoded numbers can be read back', () => {
  const code = StringUtil.rawEncode(5, 1_000_000, 77);
  expect(code).toMatch(/^[01]{180}$/);
  // Undoes rawConvNum() by reversing and flipping again. Fields 1 and 3 are random filler; field 5
  // is the sum 5 + 1,000,000 + 77. Only numbers below 2^30 fit a field whole.
  const fields = code.match(/.{30}/g)!.map((field) => [...field].reverse().map((digit) => (digit === '0' ? '1' : '0')));
  expect([0, 2, 4, 5].map((i) => Number.parseInt(fields[i]!.join(''), 2))).toEqual([5, 1_000_000, 77, 1_000_082]);
});

// The shape of the window is kept. The tall ones come out 810 wide, the broader second one 1440
// high, and fractions are dropped: 844 * 810 / 390 = 1752.9 gives 1752.
test.each([
  [1080, 2400, 810, 1800],
  [1536, 2048, 1080, 1440],
  [390, 844, 810, 1752],
  [409, 800, 810, 1584],
])('a window of %i x %i shows %i x %i, and this stays after the first look', (width, height, w, h) => {
  screen.fit(width, height);
  expect(ScreenUtil.getRealViewportSize()).toEqual({ width: w, height: h });
  screen.fit(500, 500);
  expect(ScreenUtil.getRealViewportSize()).toEqual({ width: w, height: h });
});

test('the name of a module is its own or that of its class', () => {
  class BagModule extends Module {}
  const bag = new BagModule();
  bag.name = 'bag';
  expect([bag.name, bag.logger.tag, new BagModule().name]).toEqual(['bag', 'BagModule', 'BagModule']);
  bag.name = '';
  // The name of a class can't be assigned but can be redefined. The module then shows only what
  // follows the dot, while getClassName() gives the whole.
  Object.defineProperty(BagModule, 'name', { value: 'merge.Bag' });
  expect(bag.name).toBe('Bag');
  expect([BagModule, bag, {}, 3, null, Object.create(null)].map(getClassName)).toEqual([
    'merge.Bag',
    'merge.Bag',
    '',
    '',
    '',
    '',
  ]);
});

const host = (version: string) => ({ account: { appid: 'wx-1', version } }) as unknown as MiniGameHost;
const settings = { VERSION: '3.1.0.7', WX_APPID: 'pkg', SERVER_ENV: 'AuditEnv', AUTOMATIC_TEST: true };
// The host's version decides which source counts, and the source is taken as a whole: with an
// empty version even the host's appid is passed over, and with one the packaged environment and
// test flag are.
test.each([
  [
    'a released mini program',
    host('2.5.1.4'),
    settings,
    ['wx-1', '2.5.1.4', '2.5.1', 'ProdEnv', false],
    'using wx config',
  ],
  ['a packaged build', host(''), settings, ['pkg', '3.1.0.7', '3.1.0', 'AuditEnv', true], 'using pkg config'],
  ['neither', host(''), undefined, ['', '2.0.0', '2.0.0', 'TestEnv', false], 'using editor default config'],
])('the settings of %s', (_, given, packaged, expected, line) => {
  world.host = given;
  globalThis.__TC_SETTINGS__ = packaged;
  const { appid, version, version3, env, automaticTest } = services.wxConfig;
  expect([appid, version, version3, env, automaticTest]).toEqual(expected);
  expect(String(world.printed.find(({ values }) => String(values).includes('using'))?.values)).toContain(line);
});

test('the project knows icons, curves and clips by name', async () => {
  const { projectConfig } = services;
  expect(projectConfig.getPropertyTypeInfo(PropertyType.Gold)).toMatchObject({
    name: 'common.gold',
    spriteFrame: 'property/4-1',
  });
  for (const id of ['box_reward', 'crystal', 'move', 'lean']) expect(projectConfig.curveEasing(id)?.(0)).toBeCloseTo(0);
  // "toString" makes sure that names which every object inherits don't pass for curves.
  expect([projectConfig.curveEasing('toString'), projectConfig.getClip('none'), projectConfig.getRoleInfo(9)]).toEqual([
    undefined,
    undefined,
    undefined,
  ]);

  const button = world.loop.scene.add(new Node('button'));
  let ended = false;
  // Not awaited here, since the animation moves only while the world runs, which until() sees to.
  // The missing clip below can be awaited, as it ends without any frames.
  ViewUtils.playAnimationAtNodeAsync(button, 'ui_btn_hit_react').then(() => {
    ended = true;
  });
  await world.until(() => ended, 2);
  await ViewUtils.playAnimationAtNodeAsync(button, 'none');
  expect(String(world.printed.at(-1)!.values)).toContain('[ViewUtils] animation clip not found > none');
});

test('texture snapshots tell what came and went', () => {
  const texture = (id: string, width: number) => ({ class: 'Texture', id, source: id, width, height: 10 }) as const;
  let loaded = [texture('/a.webp', 100), texture('/b.jpg', 128)];
  // The getter reads the variable anew each time, so assigning `loaded` changes what the next
  // snapshot sees. It must be configurable to be deleted afterwards.
  Object.defineProperty(assets, 'loaded', { get: () => loaded, configurable: true });
  const lines = () => world.printed.splice(0).map(({ values }) => String(values));
  profiler.takeTextureSnapshot('x');
  loaded = [texture('/b.jpg', 128), texture('/c.png', 1000)];
  profiler.takeTextureSnapshot('y');
  profiler.diffTextureSnapshots('x', 'x');
  profiler.diffTextureSnapshots('x', 'y');
  Reflect.deleteProperty(assets, 'loaded');
  // The sizes fit a square with the next power of two as its side: 1000 becomes 1024, and 1024 *
  // 1024 * 4 bytes are 4096k. /b.jpg is in both snapshots and cancels out, so the change is (4096
  // - 64) / 1024 = 3.94m.
  expect(lines()).toEqual([
    'snapshot token ... x 0.11m',
    'snapshot token ... y 4.05m',
    'memory change ... +0.00m',
    'memory change ... +3.94m',
    'added -> .png /c.png 1000*10 = 4096.0k',
    'remove -> .webp /a.webp 100*10 = 64.0k',
  ]);
});
