import type { THING_STATUS } from '../../src/net/schema/enums.ts';
import { Grid, thing } from '../../src/net/schema/gen/gamesrv.ts';
import { findRow } from '../content/findRow.ts';

export const emptyCell = (): Grid => Grid.create({ Item: {} });

export const isEmpty = (cell: Grid) => !cell.Item?.Id;

/** A cell with a new thing in it. */
export function place(kind: number, status: THING_STATUS, uniqueID: number): Grid {
  const { Category, Level } = findRow('Thing', kind)!;
  return Grid.create({ Item: { Id: kind, Category, Level, Status: status, UniqueID: uniqueID } });
}

/** What becomes of a cell's thing. A thing of another kind gets new product queues. */
export function put(cell: Grid, item: thing) {
  if (item.Id !== cell.Item?.Id) cell.ProduceContent = undefined;
  cell.Item = item;
}

export function clear(cell: Grid) {
  cell.Item = thing.create();
  cell.ProduceContent = undefined;
}
