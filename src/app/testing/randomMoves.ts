import { type Drop, decideDrop } from '../../board/questions/drop.ts';
import type { BoardPlayer } from './BoardPlayer.ts';

// Random play that a seed repeats.

/** What a board can hold: chains, producers of every sort, tools, bags and coins. */
const CHAINS = [1, 1, 21, 21, 31, 31, 31, 32, 32, 34, 34, 49, 104, 104, 139, 161, 172];
const PRODUCERS = [24, 24, 25, 52, 56, 64, 99, 135, 155, 182, 510, 512, 850];
const TOOLS = [520, 523, 540, 550, 560, 570, 571, 580, 580, 581, 590, 800, 801, 900, 903, 903, 906, 906, 909, 912];
const DROPS: Drop[] = ['merge', 'merge', 'merge', 'split', 'charge', 'copy', 'clock'];

type Random = () => number;
const pick = <T>(random: Random, list: readonly T[]): T | undefined => list[Math.floor(random() * list.length)];

/** A board with a bit of everything. */
export function mixture(random: Random) {
  const things: Parameters<BoardPlayer['arrange']>[0] = {};
  for (let cell = 0; cell < 62; cell++) {
    const from = random();
    if (from < 0.3) continue;
    const Id = pick(random, from < 0.5 ? TOOLS : from < 0.65 ? PRODUCERS : CHAINS)!;
    const Status = random() < 0.08 ? Math.ceil(random() * 3) : 0;
    things[cell] = { Id, Status, AccSecLeft: { 580: 900, 581: 2100 }[Id] ?? 0 };
  }
  return things;
}

export async function move(player: BoardPlayer, random: Random): Promise<void> {
  const things = player.board.thingsOnBoard;
  const thing = pick(random, things);
  if (!thing) return player.land();
  const cell = thing.gridIndex;
  const way = random();
  if (way < 0.4) {
    const drop = pick(random, DROPS);
    for (const dragged of things.filter(({ isNormal }) => isNormal)) {
      const target = player.board.gridsOnBoard.find((grid) => decideDrop(dragged, grid) === drop);
      if (target) return player.drag(dragged.gridIndex, target.index);
    }
  }
  if (way < 0.5) return player.drag(cell, Math.floor(random() * 62));
  if (way < 0.75) {
    const usable = pick(
      random,
      things.filter(({ attr, isNormal }) => isNormal && (attr.produce || attr.can_use)),
    );
    if (usable && !usable.selected) await player.tap(usable.gridIndex);
    return player.tap(usable?.gridIndex ?? cell);
  }
  if (way < 0.8) return player.drag(cell, 'bag');
  if (way < 0.85) return player.takeOutOfBag(0);
  if (way < 0.92) return thing.isNormal ? player.sell(cell) : player.land();
  if (way < 0.94) return player.undoSale();
  if (way < 0.95) return player.leaveFor(Math.floor(random() * 600));
  return player.open(cell);
}
