import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { jigsawTerms, PIECE } from '../../../server/content/activities/jigsaw.ts';
import { opensAt } from '../../../server/content/opensAt.ts';
import { GameManager } from '../../app/GameManager.ts';
import { playRandomly } from '../../app/testing/playRandomly.ts';
import { seeds } from '../../app/testing/seeds.ts';
import { instances } from '../../core/Singleton.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import { JigsawModule } from './JigsawModule.ts';

const GAMES = import.meta.env.LONG ? 50 : 6;
const { mergesAThing } = jigsawTerms;
beforeAll(() => {
  jigsawTerms.mergesAThing = 2; // far more than in the game
});
afterAll(() => {
  jigsawTerms.mergesAThing = mergesAThing;
});

test('random games that drop pieces over a line that breaks end with the same board on both sides', async () => {
  const dropped = vi.spyOn(JigsawModule.prototype, 'tryDropThing');
  const differences: unknown[] = [];
  for (const seed of seeds(GAMES))
    differences.push(
      ...(await playRandomly(seed, { events: ['jigsaw'], breaks: seed }, async ({ account, world }) => {
        account.wallet[PropertyType.Star] = opensAt.jigsaw;
        const jigsawModule = new JigsawModule();
        instances.set(GameManager, { jigsawModule, transition: { isSwitching: false }, blockInput: { active: false } });
        jigsawModule.init();
        await world.until(() => jigsawModule.isOpen);
      })),
    );
  const things = dropped.mock.results.filter(({ value }) => value.thingId >= PIECE).length;
  dropped.mockRestore();
  expect([differences, things > 5 * GAMES]).toEqual([[], true]);
});
