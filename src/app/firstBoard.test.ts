import { expect, test } from 'vitest';
import { startBoard } from './testing/BoardPlayer.ts';
import { FEATHER, FEATHER_PEN, LEAF, POTTED_HERB } from './testing/kinds.ts';
import { Pacer } from './testing/Pacer.ts';

test("a new player's first moves bring what his first two guests want", async () => {
  const player = await startBoard();
  for (const [from, to] of [
    [31, 32],
    [30, 32],
    [32, 39],
  ] as const)
    await player.merge(from, to);
  for (let taps = 0; taps < 3 && !player.kind(31); taps++) await player.tap(39);
  expect([32, 31].map((cell) => player.kind(cell))).toEqual([LEAF, FEATHER]);
  for (const [from, to] of [
    [31, 24],
    [24, 37],
    [32, 46],
    [46, 44],
    [44, 38],
    [38, 51],
  ] as const)
    await player.merge(from, to);
  expect([37, 51].map((cell) => player.kind(cell))).toEqual([FEATHER_PEN, POTTED_HERB]);
});

test.each([1, 2, 3])('the board keeps opening for somebody who merges whatever he can (%i)', async (seed) => {
  const pacer = new Pacer(seed);
  await pacer.logIn();
  pacer.orders = [];
  const open: number[] = [];
  for (const power of [150, 250, 350, 450]) {
    while (pacer.powerSpent < power) {
      const isBusy = (await pacer.unpack()) || pacer.merge() || pacer.tap() || pacer.sell();
      if (!isBusy) await pacer.rest(pacer.now + 8 * 3_600_000);
    }
    open.push(pacer.open.length);
  }
  expect(open[0]).toBeGreaterThanOrEqual(24);
  expect(open).toEqual([...new Set(open)].sort((a, b) => a - b));
});
