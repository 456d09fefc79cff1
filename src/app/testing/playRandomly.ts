import { seededRandom } from '../../../server/random.ts';
import { EVT } from '../../core/EVT.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { BOARD_ID, PropertyType } from '../../net/schema/enums.ts';
import type { thing } from '../../net/schema/gen/gamesrv.ts';
import { BOARD_CHANGES } from '../../net/schema/repeats.ts';
import { BoardPlayer, startBoard } from './BoardPlayer.ts';
import { mixture, move } from './randomMoves.ts';
import type { TestGame } from './startGame.ts';

const MOVES = 200;
const CUTS = 1 / 6;
const REPEATS = 0.02;
/** how often a line stands still on which some do, and for how long at most */
const STALLS = 0.1;
const LONGEST_STALL = 8000;
/** how many sales, uses and paid openings are lost with the line, or their answers */
const LOST = 0.15;
const SLOWEST = 1000;

/** A thing as both sides must have it. While it is sped up, its start moves back as fast as the mark moves on. */
function seen(item: thing, accSince: number): string {
  const { Id, Status, UniqueID, Content_1, Content_2, CdStart_1, CdStart_2, AccSecLeft } = item;
  const starts = [CdStart_1, CdStart_2].map((start) => Number(start) && Math.round(Number(start) + accSince));
  return [Id, Status, UniqueID, Content_1, Content_2, AccSecLeft, ...starts].join(' ');
}

/**
 * Plays over a line that breaks, and tells what differs between client and server at the end. Each seed has its own
 * board, line and haste.
 * @param prepare sets up more than a board
 */
export async function playRandomly(
  seed: number,
  options: Parameters<typeof startBoard>[0] = {},
  prepare?: (game: TestGame) => Promise<void>,
): Promise<unknown[]> {
  const random = seededRandom(seed * 2654435761); // the server draws from the seed itself
  const { game } = await startBoard({ ...options, seed });
  const { account, line, world, dataManager, thingManager } = game;
  await prepare?.(game);
  const boardId = seed % 3 ? BOARD_ID.MAIN : BOARD_ID.MEMORIAL;
  dataManager.curBoardViewID = boardId;
  const player = new BoardPlayer(game, boardId);
  thingManager.random = random;
  Object.assign(account.wallet, { [PropertyType.Diamond]: 500, [PropertyType.Gold]: 500 });
  if (seed % 5 || boardId) await player.arrange(mixture(random));
  if (seed % 2) player.pace = () => ({ held: random() / 3, taken: random() / 2 });
  if (seed % 4 === 1) line.delay = () => Math.floor(random() ** 4 * SLOWEST);
  const stalls = seed % 4 === 2 ? STALLS : 0;
  line.fate = ({ Head }, way) => {
    const command = way === 'up' ? Head!.Cmd : Head!.Cmd - 1;
    // no real line breaks so often within a moment that the game gives up
    if (BOARD_CHANGES.has(command) && random() < LOST && Reflect.get(game.networkManager, 'vainLines') < 10)
      return 'cut';
    return random() < REPEATS ? 'repeat' : 'pass';
  };
  const differences: unknown[] = [];
  game.eventMgr.on(EVT.FORCE_REFRESH_BOARD, () => differences.push({ seed, lost: 'moves' }));

  for (let i = 0; i < MOVES; i++) {
    if (random() < CUTS) world.after(Math.floor(random() * 500), () => line.cut());
    if (stalls && random() < stalls) {
      line.hold();
      world.after(Math.floor(random() * LONGEST_STALL), () => line.release());
    }
    await move(player, random);
  }
  line.delay = () => 0;
  line.release();
  await player.settle();
  game.networkManager.send(CMD.CMD_GET_RECOVERY_POWER_REQ, {}); // the client's count-down to a new point may lag
  await world.frames(2); // in which hardly anything ends

  const { gridsOnBoard, thingsOnBoard } = player.board;
  const here = gridsOnBoard.map(({ thing, locked }) => {
    if (!thing) return locked ? 'reserved' : '';
    return thingsOnBoard.includes(thing) ? seen(thing.toThingCS(), thing.accSince) : 'never landed';
  });
  // marks of items that ended while the player was away are left to the server
  const there = account.boards[boardId]!.cells.map(({ Item }, i) =>
    Item?.Id ? seen(Item, gridsOnBoard[i]!.thing?.accSince ? Number(Item.AccSince) : 0) : '',
  );
  // in the bag a producer fills up without telling; the server hears of it when it comes out
  here.push(...dataManager.thingsInBag.map(({ id, uniqueID }) => `bag ${id} ${uniqueID}`));
  there.push(...account.bag.flatMap(({ Item }) => (Item?.Id ? `bag ${Item.Id} ${Item.UniqueID}` : [])));
  for (const type of [PropertyType.Gold, PropertyType.Diamond, PropertyType.Power]) {
    here.push(`${PropertyType[type]} ${dataManager.property.getProperty(type)}`);
    there.push(`${PropertyType[type]} ${account.wallet[type]}`);
  }
  for (const [i, one] of there.entries())
    if (one !== here[i]) differences.push({ seed, at: i, client: here[i], server: one });
  return differences;
}
