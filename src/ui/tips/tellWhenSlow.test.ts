import { expect, test } from 'vitest';
import { openScene } from '../../app/testing/openScene.ts';
import { blockUntilSlow } from './tellWhenSlow.ts';

test('an answer that took long leaves touches off when something else keeps them off by then', async () => {
  const { game, world } = await openScene();
  const isBlocked = () => game.gameManager!.blockInput.active;
  let come = () => {};
  const answer = blockUntilSlow(
    new Promise<void>((resolve) => {
      come = resolve;
    }),
  );
  expect(isBlocked()).toBe(true);
  await world.pass(4);
  expect(isBlocked()).toBe(false);
  game.gm.blockInput(true);
  come();
  await answer;
  expect(isBlocked()).toBe(true);
});
