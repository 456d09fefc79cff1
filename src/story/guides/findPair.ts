import type { BoardData } from '../../board/BoardData.ts';
import { PROD_TYPE } from '../../board/producer/PROD_TYPE.ts';
import { findLowerKind, findThingAttr } from '../../board/questions/kinds.ts';
import type { Thing } from '../../board/Thing.ts';
import { services } from '../../core/services.ts';
import type { OrderData } from '../../orders/OrderData.ts';

export type Pair = readonly [Thing, Thing];

/** what an element of an order's card still lacks */
interface Missing {
  readonly id: number;
  readonly count: number;
}
const missingOf = ({ orderAttr, linkNode_E }: OrderData): Missing[] =>
  (orderAttr?.orders ?? []).flatMap(({ id, count }, i) => {
    const left = count - (linkNode_E[i]?.has.length ?? 0);
    return left > 0 ? [{ id, count: left }] : [];
  });
export const missesOne = (order: OrderData): boolean => {
  const [first, ...others] = missingOf(order);
  return first?.count === 1 && !others.length;
};

/** Two things of a board that should be merged next; those come first that bring an order on. */
export function findPair(
  board: BoardData,
  orders: readonly OrderData[],
  almostComplete: readonly OrderData[],
): Pair | null {
  const things = board.thingsOnBoard.filter(
    ({ isNormal, isLock1, isUsing, thingCtrl }) => (isNormal || isLock1) && !isUsing && thingCtrl,
  );
  const greyed = things.filter(({ isLock1 }) => isLock1);
  const normal = things.filter(({ isNormal }) => isNormal).sort(lowestFirst);
  const uncounted = normal.filter(({ linkedOrder }) => !linkedOrder.length);
  const isFull = services.dataManager.findEmptyGrid(board.boardID, true) === -1;
  const wanted = (of: readonly OrderData[]) =>
    of.flatMap(missingOf).flatMap(({ id }) => findLowerKind(findThingAttr(id))?.id ?? []);
  return (
    firstPair(greyed, uncounted) ??
    pairOfWanted(things, wanted(almostComplete)) ??
    pairOfWanted(things, wanted(orders)) ??
    firstPair(uncounted, uncounted) ??
    // what guests count goes only where nothing else makes room
    (isFull ? firstPair(normal, normal) : null)
  );
}

const partnerOf = (thing: Thing, others: readonly Thing[]) =>
  others.find((other) => other.gridIndex !== thing.gridIndex && services.dataManager.canMerge(other, thing));

function firstPair(things: readonly Thing[], partners: readonly Thing[]): Pair | null {
  for (const thing of things) {
    const partner = partnerOf(thing, partners);
    if (partner) return [thing, partner];
  }
  return null;
}

/** Only the first kind of which there is anything counts. */
function pairOfWanted(things: readonly Thing[], kinds: readonly number[]): Pair | null {
  const kind = kinds.find((id) => things.some((thing) => thing.id === id));
  const [first, ...later] = things.filter(({ id }) => id === kind);
  if (!first) return null;
  const partner = partnerOf(first, first.isNormal ? later : later.filter(({ isNormal }) => isNormal));
  return partner ? [first, partner] : null;
}

function lowestFirst(a: Thing, b: Thing): number {
  const left = ({ prod }: Thing) => prod?.state[PROD_TYPE.PASSIVE].content ?? 0;
  return a.attr.level - b.attr.level || left(a) - left(b);
}
