import { expect, test } from 'vitest';
import { openScene } from './testing/openScene.ts';
import { startGame } from './testing/startGame.ts';

test.each<[string, [second: number, raise: boolean][], [second: number, isUp: boolean][]]>([
  [
    'lowered in time stays down',
    [
      [0, true],
      [3, false],
    ],
    [
      [2, true],
      [4, false],
      [14, false],
    ],
  ],
  [
    'raised again begins anew',
    [
      [0, true],
      [5, true],
    ],
    [
      [11, true],
      [14, true],
      [16, false],
    ],
  ],
  [
    'forgotten is lowered by itself',
    [[0, true]],
    [
      [9, true],
      [11, false],
    ],
  ],
])('an input blocker that is %s', async (_, calls, expected) => {
  const { game, world } = await openScene();
  const { gm, gameManager } = game;
  const seen: typeof expected = [];
  for (let second = 0; second <= 16; second++) {
    for (const [at, raise] of calls) if (at === second) gm.blockInput(raise);
    if (expected.some(([at]) => at === second)) seen.push([second, gameManager!.blockInput.active]);
    await world.pass(1);
  }
  expect(seen).toEqual(expected);
});

test('without a game scene nothing is blocked and no timer runs', async () => {
  const { gm, world } = await startGame();
  const timers = world.timers.count;
  gm.blockInput(true);
  expect([world.timers.count, gm.bonusModule, gm.lightTips]).toEqual([timers, undefined, undefined]);
});
