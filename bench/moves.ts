import { seededRandom } from '../server/random.ts';
import { startBoard } from '../src/app/testing/BoardPlayer.ts';
import { lift, release, tap } from '../src/board/actions/drag.ts';
import { DevSwitches } from '../src/core/DevSwitches.ts';
import { BOARD_ID } from '../src/net/schema/enums.ts';

const SECONDS = 3;
const CELLS = 62;
/** chains, producers and tools, so that a drop can do anything */
const KINDS = [1, 1, 21, 21, 31, 31, 32, 34, 49, 104, 24, 52, 99, 570, 900, 903];

/** Moves a second on the main board, with half a second of play between them, without screen and line. */
export async function moves() {
  const player = await startBoard();
  await player.arrange({ 0: 31 });
  const { board, game } = player;
  const { thingManager, world } = game;
  DevSwitches.MOCK_ENABLE = true;
  const next = seededRandom(1);
  const random = (below: number) => Math.floor(next() * below);

  let count = 0;
  const start = performance.now();
  while (performance.now() - start < SECONDS * 1000) {
    // the board never runs dry
    const free = board.gridsOnBoard[random(CELLS)]!;
    if (free.isFree) thingManager.createThingFortest(BOARD_ID.MAIN, KINDS[random(KINDS.length)]!, free.index, 5);

    const thing = board.thingsOnBoard[random(board.thingsOnBoard.length)]!;
    if (random(4)) {
      lift(thing);
      release(thing, random(CELLS));
    } else tap(thing);
    count++;
    world.timers.pass(500);
    world.loop.step(0.5);
    world.printed.length = 0;
  }
  DevSwitches.MOCK_ENABLE = false;
  return { value: count / ((performance.now() - start) / 1000), unit: 'moves a second' };
}
