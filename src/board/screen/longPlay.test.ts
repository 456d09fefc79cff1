import { expect, test } from 'vitest';
import { seededRandom } from '../../../server/random.ts';
import { openScene } from '../../app/testing/openScene.ts';
import { mixture, move } from '../../app/testing/randomMoves.ts';
import { seeds } from '../../app/testing/seeds.ts';
import { grown, holdings } from '../../core/testing/leftovers.ts';
import { PropertyType } from '../../net/schema/enums.ts';

const MINUTES = import.meta.env.LONG ? 60 : 6;

test(`${MINUTES} minutes of play on the screen leave nothing behind`, async () => {
  const { game, world, player } = await openScene();
  const random = seededRandom(seeds(1)[0]!);
  game.thingManager.random = random;
  game.audioMgr.musicOn = false; // it comes and goes piece by piece
  const clean = async () => {
    while (game.dataManager.thingsInBag.length) await player.takeOutOfBag(0);
    await player.arrange({});
    await world.pass(15);
    player.board.unregisterInfinitePower();
    // components that run: the time under the power comes and goes
    const { frameHooks, components, ...held } = holdings(world);
    expect(frameHooks).toBeLessThan(80); // each cell may keep the effect that was paused there
    return { ...held, views: game.innerProfiler.thingUICount };
  };
  const playFor = async (seconds: number) => {
    const end = world.now() + seconds * 1000;
    while (world.now() < end) {
      Object.assign(game.account.wallet, { [PropertyType.Diamond]: 500, [PropertyType.Gold]: 500 });
      await player.arrange(mixture(random));
      for (let i = 0; i < 60; i++) await move(player, random);
    }
  };
  const held: Awaited<ReturnType<typeof clean>>[] = [];
  for (let quarter = 0; quarter < 4; quarter++) {
    await playFor(MINUTES * 15);
    held.push(await clean());
  }
  expect(grown(held)).toEqual([]);
});
