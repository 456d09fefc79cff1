/*
 * Checks both halves of drawRanking: the placeholder that is added before the dynamic import, and
 * the finished list that replaces it.
 */
import { expect, test, vi } from 'vitest';
import { World } from '../../engine/headless/World.ts';
import { node } from '../../engine/prefab.ts';
import { SimulatedFriends } from './SimulatedFriends.ts';
import type { Surroundings } from './Surroundings.ts';

test('a wheel turns where the ranking of friends will be, until its file has come', async () => {
  new World();
  const friends = new SimulatedFriends({} as Surroundings, () => {});
  const view = node('drawing', {}, [node('no_friends', {})]);
  const wheel = () => view.find('friends/loading');
  friends.show(view);
  friends.hear({ type: 'updateRankList' });
  expect(wheel()).toBeTruthy();
  // Nothing announces the end of the import, so the test polls until the wheel is gone, for at
  // most 20 seconds.
  await vi.waitUntil(() => !wheel(), { timeout: 20_000 });
  expect(view.children.map(({ name }) => name)).toEqual(['no_friends', 'friends']);
});
