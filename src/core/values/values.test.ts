/*
 * Checks the value helpers one by one: lists, seeded numbers, sequences, greys, rectangles and
 * text encodings. They are called directly and no services are opened; only the seedless Random
 * needs a World, for its clock. Helpers that change their argument are checked for both the result
 * and the argument, and those that copy for leaving it alone.
 */
import { expect, test } from 'vitest';
import { World } from '../../engine/headless/World.ts';
import { ColorUtil } from './ColorUtil.ts';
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
import { Random } from './Random.ts';
import { centerResize, getRandomPoint } from './rects.ts';
import { Sequence } from './Sequence.ts';
import { StringUtil } from './StringUtil.ts';

test('remove() takes out every occurrence, but no 0', () => {
  const list = [1, 2, 1, 3];
  expect([remove(list, 1), list]).toEqual([2, [2, 3]]);
  const withZero = [0, 1];
  expect([remove(withZero, 0), withZero]).toEqual([0, [0, 1]]);
});

test('a list contains no missing value, and every list contains all of an empty one', () => {
  expect(contains([undefined], undefined)).toBe(false);
  // An empty second list passes because every() holds where there is nothing to test.
  expect([containsAll([1, 2], [2]), containsAll([1], [1, 2]), containsAll([], [])]).toEqual([true, false, true]);
});

test('entries are found by one of their properties', () => {
  const rows = [
    { id: 1, n: 0 },
    { id: 2, n: 1 },
    { id: 3, n: 1 },
  ];
  expect([findAllByProperty(rows, 'n', 1), findOneByProperty(rows, 'n', 1)]).toEqual([rows.slice(1), rows[1]]);
});

test('an empty list has no random entry', () => {
  // The index -1 reads past the list and gives undefined; with one entry the index can only be 0.
  expect([getRandomIndex([]), getRandomItem([]), getRandomItem([7])]).toEqual([-1, undefined, 7]);
});

test('shuffle() gives the same entries in another order and leaves the list as it was', () => {
  const numbers = Array.from({ length: 50 }, (_, i) => i);
  // numbers is compared with this copy, as comparing it with itself would hide a shuffle in place.
  const before = clone(numbers);
  const mixed = shuffle(numbers);
  expect(numbers).toEqual(before);
  expect(mixed).not.toEqual(before);
  expect(mixed.sort((a, b) => a - b)).toEqual(before);
});

test('the same seed gives the same numbers, and without one the clock is the seed', () => {
  const random = new Random(1);
  expect([random.nextRandomInRange(0, 100), random.seed]).toEqual([25, 58598]);
  // Has to exist before the seedless Random, which takes platform.now() as its seed; a seed of 0
  // would do the same.
  const world = new World();
  expect(new Random().seed).toBe(world.now());
});

test('a sequence counts for itself or along with all that share', () => {
  // Private counts don't touch the shared one, so `shared` gets 1 and 3 with the 2 of `sharing`
  // between them.
  const [own, other, shared, sharing] = [new Sequence(), new Sequence(), new Sequence(true), new Sequence(true)];
  expect([own.next(), own.next(), other.next(), shared.next(), sharing.next(), shared.next()]).toEqual([
    1, 2, 1, 1, 2, 3,
  ]);
});

test('a colour turns into its grey, and none into a medium one', () => {
  // The weights 30, 59 and 11 add up to 100, so white stays white.
  expect([ColorUtil.toGray(0xff0000), ColorUtil.toGray(0xffffff), ColorUtil.toGray()]).toEqual([
    0x4c4c4c, 0xffffff, 0x7f7f7f,
  ]);
});

test('a random point lies within its rectangle', () => {
  const point = getRandomPoint({ x: 10, y: 10, width: 20, height: 40 });
  // The right and upper edges, 30 and 50, are themselves excluded.
  expect(point.x >= 10 && point.x < 30 && point.y >= 10 && point.y < 50).toBe(true);
});

test('a rectangle keeps its centre when it gets a new size', () => {
  const rect = { x: 10, y: 10, width: 20, height: 40 };
  // toBe() asks for the same object, not a copy. The centre stays at (20, 30): 15 + 10 / 2 and -10
  // + 80 / 2.
  expect(centerResize(rect, 10, 80)).toBe(rect);
  expect(rect).toEqual({ x: 15, y: -10, width: 10, height: 80 });
});

test.each(['', 'f', 'fo', 'foo', 'Ünï\u00ff', '\u0141'])(
  'base64 of %j takes the low byte of each character',
  (text) => {
    expect(StringUtil.base64encode(text)).toBe(Buffer.from(text, 'latin1').toString('base64'));
  },
);

test('encoded numbers can be read back', () => {
  const code = StringUtil.rawEncode(5, 1_000_000, 77);
  expect(code).toMatch(/^[01]{180}$/);
  // Each field holds its lowest digit first and flipped, so 5 begins with 0101 and goes on in
  // ones.
  const fields = code.match(/.{30}/g)!.map((field) => [...field].reverse().map((digit) => (digit === '0' ? '1' : '0')));
  expect([0, 2, 4, 5].map((i) => Number.parseInt(fields[i]!.join(''), 2))).toEqual([5, 1_000_000, 77, 1_000_082]);
});
