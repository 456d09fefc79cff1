import { expect, test, vi } from 'vitest';
import { openScene } from '../../app/testing/openScene.ts';
import { i18n } from '../i18n/i18n.ts';
import { i18nKeys } from '../i18n/i18nKeys.ts';
import { blockUntilSlow, tellWhenSlow } from './tellWhenSlow.ts';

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

test.each([
  ['has waited for nothing is told to try again', null, [i18nKeys.COMMON_BAD_NETWORK_AND_RETRY_MSG]],
  [
    'has waited for a reply that failed is told to try again',
    [false, null],
    [i18nKeys.COMMON_BAD_NETWORK_AND_RETRY_MSG],
  ],
  ['has waited for an answer sees it', [true, {}], []],
])('whoever %s', async (_, given, then) => {
  const { game, world } = await openScene();
  const show = vi.spyOn(game.gm.lightTips!, 'show');
  const answer = new Promise((come) => void world.after(4000, () => come(given)));
  await world.finish(tellWhenSlow(answer));
  expect(show.mock.calls.map(([text]) => text)).toEqual(
    [i18nKeys.COMMON_WAIT_CONNECTING_MSG, ...then].map((key) => i18n.t(key)),
  );
});
