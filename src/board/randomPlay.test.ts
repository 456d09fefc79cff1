import { expect, test } from 'vitest';
import { startBoard } from '../app/testBoard.ts';
import { mixture, move, randomFrom } from '../app/testMoves.ts';
import { PropertyType } from '../net/schema/enums.ts';
import type { thing } from '../net/schema/gen/gamesrv.ts';

const GAMES = 50;
const MOVES = 200;
const CUTS = 1 / 6;

/** A thing as both sides must have it. While it is sped up, its start moves back as fast as the mark moves on. */
function seen(item: thing | undefined): string {
  if (!item?.Id) return '';
  const { Id, Status, UniqueID, Content_1, Content_2, CdStart_1, CdStart_2, AccSince, AccSecLeft } = item;
  const starts = [CdStart_1, CdStart_2].map((start) => Number(start) && Math.round(Number(start) + Number(AccSince)));
  return [Id, Status, UniqueID, Content_1, Content_2, AccSecLeft, ...starts].join(' ');
}

/** What differs between client and server after a game. */
async function play(seed: number): Promise<unknown[]> {
  const random = randomFrom(seed);
  const player = await startBoard({ seed });
  const { account, line, world, dataManager, thingManager } = player.game;
  thingManager.random = random;
  Object.assign(account.wallet, { [PropertyType.Diamond]: 500, [PropertyType.Gold]: 500 });
  if (seed % 5) await player.arrange(mixture(random));

  for (let i = 0; i < MOVES; i++) {
    if (random() < CUTS) world.after(Math.floor(random() * 500), () => line.cut());
    await move(player, random);
  }
  await player.settle();

  const { cells } = account.boards[0]!;
  const here = player.board.gridsOnBoard.map(({ thing }) =>
    thing ? seen({ ...thing.toThingCS(), AccSince: String(thing.accSince) }) : '',
  );
  const there = cells.map(({ Item }) => seen(Item));
  // in the bag a producer fills up without telling; the server hears of it when it comes out
  here.push(...dataManager.thingsInBag.map(({ id, uniqueID }) => `bag ${id} ${uniqueID}`));
  there.push(...account.bag.flatMap(({ Item }) => (Item?.Id ? `bag ${Item.Id} ${Item.UniqueID}` : [])));
  for (const type of [PropertyType.Gold, PropertyType.Diamond, PropertyType.Power]) {
    here.push(`${PropertyType[type]} ${dataManager.property.getProperty(type)}`);
    there.push(`${PropertyType[type]} ${account.wallet[type]}`);
  }
  return there.flatMap((one, i) => (one === here[i] ? [] : [{ seed, at: i, client: here[i], server: one }]));
}

test('random games over a line that breaks end with the same board, bag and wallet on both sides', async () => {
  const differences: unknown[] = [];
  for (let seed = 1; seed <= GAMES; seed++) differences.push(...(await play(seed)));
  expect(differences).toEqual([]);
}, 120_000);
