import { expect, test } from 'vitest';
import { playRandomly } from '../app/testing/playRandomly.ts';
import { seeds } from '../app/testing/seeds.ts';

const GAMES = import.meta.env.LONG ? 200 : 10;
/** seeds above those that once ended with two different boards */
const FAILED = [153, 237, 252, 297];

test('random games over a line that breaks end with the same board, bag and wallet on both sides', async () => {
  const differences: unknown[] = [];
  for (const seed of seeds(GAMES)) differences.push(...(await playRandomly(seed, { breaks: seed })));
  for (const seed of FAILED) differences.push(...(await playRandomly(seed)));
  expect(differences).toEqual([]);
});
