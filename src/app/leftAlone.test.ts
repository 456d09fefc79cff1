import { expect, test } from 'vitest';
import { holdings } from '../core/testing/leftovers.ts';
import { frame } from '../engine/frame.ts';
import { openScene } from './testing/openScene.ts';

test('a game left alone for an hour holds as many nodes, listeners and timers as at its start', async () => {
  const { world } = await openScene();
  await world.pass(60);
  const first = holdings(world);
  frame.rate = 8; // an hour of all frames takes too long
  await world.pass(3600);
  expect(holdings(world)).toEqual(first);
  expect(world.errors).toEqual([]);
});
