import type { Grid, ProduceThing } from '../../src/net/schema/gen/gamesrv.ts';
import { ProduceContent } from '../../src/net/schema/gen/gamesrv.ts';
import { crystalBall } from '../content/activities/memorial.ts';
import { findRow } from '../content/findRow.ts';
import { drawWeighted, shuffled } from '../random.ts';
import { isEmpty } from './cells.ts';

/** products drawn at once */
const DRAWN = 20;

const lists = {
  passive: ['Passive', 'NextPassive'],
  active: ['Active', 'NextActive'],
} as const;
export type Side = keyof typeof lists;

export const findCargo = (kind: number, side: Side) =>
  side === 'passive' ? findRow('Passiveprod', kind)?.Passive : findRow('Activeprod', kind)?.Active;

function draw(kind: number, side: Side, random: () => number): ProduceThing[] {
  const products = findCargo(kind, side)?.Produce ?? [];
  if (!products.length) return [];
  return Array.from({ length: DRAWN }, () => {
    const { ID } = drawWeighted(products, ({ Weight }) => Weight!, random);
    return { ThingID: ID!, Status: 0 };
  });
}

/** The two lists of products that a producer goes through next; missing ones are drawn. */
export function fillQueues(cell: Grid, side: Side, random: () => number) {
  const { Id } = cell.Item!;
  cell.ProduceContent ??= ProduceContent.create();
  const queues = cell.ProduceContent;
  const [current, next] = lists[side];
  for (const list of [current, next]) if (!queues[list].length) queues[list] = draw(Id, side, random);
  return { Current: queues[current], Next: queues[next] };
}

/** The kind that comes next. */
export const headOf = ({ ProduceContent: queues }: Grid, side: Side) => queues?.[lists[side][0]][0]?.ThingID;

/** The first product is out. When it was the current list's last, the next list takes its place. */
export function takeProduct({ ProduceContent: queues }: Grid, side: Side) {
  if (!queues) return;
  const [current, next] = lists[side];
  queues[current].shift();
  if (queues[current].length) return;
  queues[current] = queues[next];
  queues[next] = [];
}

/** What a thing that can be filled asks for next; nothing for all others. */
export function fillBundles(cell: Grid, random: () => number) {
  if (cell.Item!.Id !== crystalBall.id) return [];
  cell.ProduceContent ??= ProduceContent.create();
  const { FillBundles } = cell.ProduceContent;
  if (!FillBundles.length) FillBundles.push({ Things: shuffled(crystalBall.calls, random) });
  return FillBundles;
}

/** Producers get their products with the board, or the client would ask for each. */
export function fillAllQueues(cells: readonly Grid[], random: () => number) {
  for (const cell of cells.filter((cell) => !isEmpty(cell))) {
    fillBundles(cell, random);
    for (const side of ['passive', 'active'] as const)
      if (findCargo(cell.Item!.Id, side)) fillQueues(cell, side, random);
  }
}

/** What the server puts on a board itself: a producer is ready at once. */
export function ready(cell: Grid): Grid {
  const item = cell.Item!;
  item.Content_1 = findCargo(item.Id, 'passive')?.Full ?? 0;
  item.Content_2 = findCargo(item.Id, 'active')?.Full ?? 0;
  return cell;
}
