import { THING_STATUS } from '../../src/net/schema/enums.ts';
import type { ThingPos } from '../../src/net/schema/gen/gamesrv.ts';
import type { Board, BoardState } from './BoardState.ts';
import { emptyBoard } from './boards.ts';
import { place } from './cells.ts';

const { LOCKED_1, LOCKED_2 } = THING_STATUS;

/** The main board on the first day: the kind in each cell, and those that are greyed or free instead of crated. */
const KINDS = [
  [41, 133, 24, 40, 154, 22, 152],
  [31, 157, 22, 135, 33, 132, 3],
  [53, 3, 39, 21, 37, 39, 95],
  [52, 133, 135, 31, 32, 97, 157],
  [36, 182, 22, 21, 21, 153, 96],
  [194, 193, 32, 36, 23, 41, 40],
  [157, 23, 35, 50, 34, 37, 53],
  [40, 94, 37, 41, 35, 37, 35],
  [2, 180, 38, 154, 2, 50],
].flat();
const GREYED = [23, 24, 25, 29, 33, 37, 38, 39];
const FREE = [30, 31, 32];

/** Lists begin as written and go on with the rest of the counted kinds, evenly mixed. */
function scriptedList(counts: Record<number, number>, begins: number[], positions: number[] = []): ThingPos[] {
  const left = new Map(Object.entries(counts).map(([kind, count]) => [Number(kind), count]));
  const list = [...begins];
  for (const kind of begins) left.set(kind, left.get(kind)! - 1);
  while ([...left.values()].some((count) => count > 0)) {
    // the kind that lags furthest behind its share comes next
    const [next] = [...left].reduce((a, b) => (b[1] / counts[b[0]]! > a[1] / counts[a[0]]! ? b : a));
    list.push(next);
    left.set(next, left.get(next)! - 1);
  }
  return list.map((ID, i) => ({ ID, Pos: positions[i] ?? -1 }));
}

/** What the first taps give, by the producer's category. */
export const firstProducts = (): BoardState['scripted'] => ({
  3: scriptedList({ 34: 52, 35: 22, 31: 16, 49: 10 }, [34, 31, 31, 34, 34, 31, 34, 34, 31, 34], [32, 31]),
  6: scriptedList({ 56: 5, 94: 2, 49: 2, 21: 1 }, [56, 94, 56, 94, 49, 56, 56, 56, 21, 49]),
  20: scriptedList({ 161: 47, 172: 20 }, [161, 172, 161, 161, 161, 172]),
  23: scriptedList({ 193: 22, 188: 12, 203: 5 }, [188, 193, 188, 188, 203, 193]),
  103: scriptedList({ 540: 12, 541: 6, 542: 2 }, [540, 541, 540, 540, 542, 541]),
  111: scriptedList({ 520: 12, 522: 4, 521: 2, 524: 2 }, [520, 522, 521, 520, 520, 520]),
});

export function firstBoard(): Board {
  const main = emptyBoard(KINDS.length);
  for (const [cell, kind] of KINDS.entries()) {
    const status = FREE.includes(cell) ? THING_STATUS.NORMAL : GREYED.includes(cell) ? LOCKED_1 : LOCKED_2;
    main.cells[cell] = place(kind, status, cell + 1);
  }
  return main;
}
