import { expect, test } from 'vitest';
import { holdings } from '../core/testing/leftovers.ts';
import { frame } from '../engine/frame.ts';
import { openScene } from './testing/openScene.ts';

/** an hour of all frames takes too long for every run */
const MINUTES = import.meta.env.LONG ? 60 : 15;

test('a game left alone for long holds as many nodes, listeners and timers as at its start', async () => {
  const { world } = await openScene();
  await world.pass(120); // until the floating gift has looked whether it may come
  const first = holdings(world);
  frame.rate = 8;
  await world.pass(60 * MINUTES);
  expect(holdings(world)).toEqual(first);
  expect(world.errors).toEqual([]);
});
