import type { Point } from '../../engine/math.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';

export const MAIN_BOARD_GRID_COUNT = 62;
export const ACT_BOARD_GRID_COUNT = 63;
export const ROW_GRID_COUNT = 7;
export const ROW_COUNT = 9;

const row = (cell: number) => Math.floor(cell / ROW_GRID_COUNT);
const column = (cell: number) => cell % ROW_GRID_COUNT;

/** The offsets at one distance, clockwise from straight above. */
function ring(distance: number): [row: number, column: number][] {
  const offsets: [number, number][] = [];
  for (let x = 0; x <= distance; x++) offsets.push([-distance, x]);
  for (let y = -distance + 1; y <= distance; y++) offsets.push([y, distance]);
  for (let x = distance - 1; x >= -distance; x--) offsets.push([distance, x]);
  for (let y = distance - 1; y >= -distance; y--) offsets.push([y, -distance]);
  for (let x = -distance + 1; x < 0; x++) offsets.push([-distance, x]);
  return offsets;
}
const RINGS = Array.from({ length: ROW_COUNT - 1 }, (_, i) => ring(i + 1));

function cellsAround(cell: number, rings: typeof RINGS): number[] {
  return rings
    .flat()
    .map(([y, x]) => [row(cell) + y, column(cell) + x] as const)
    .filter(([y, x]) => y >= 0 && y < ROW_COUNT && x >= 0 && x < ROW_GRID_COUNT)
    .map(([y, x]) => y * ROW_GRID_COUNT + x);
}

const CELLS = Array.from({ length: ACT_BOARD_GRID_COUNT }, (_, cell) => cell);

/** How many cells surround each cell; they are the first ones of its row in `_gridPrior`. */
export const _gridNearCount: readonly number[] = CELLS.map((cell) => cellsAround(cell, RINGS.slice(0, 1)).length);

/** Where the search around a cell goes another way than ring by ring clockwise. */
const ODD_ROWS: { [cell: number]: number[] } = {
  26: [
    [19, 20, 27, 34, 33, 32, 25, 18, 12, 13, 41, 40, 39, 38, 31, 24, 17, 10, 11, 5, 6, 48, 47, 46, 45, 44, 37, 30, 23],
    [16, 9, 2, 3, 4, 55, 54, 53, 52, 51, 50, 43, 36, 29, 22, 15, 8, 1, 61, 60, 59, 58, 57, 56, 49, 42, 35, 28, 21],
    [14, 7, 0],
  ].flat(),
  36: [
    [29, 30, 37, 44, 43, 42, 35, 28, 22, 23, 24, 31, 38, 45, 52, 51, 50, 49, 21, 15, 16, 17, 18, 25, 32, 39, 46, 53],
    [60, 59, 58, 57, 56, 14, 7, 8, 9, 10, 11, 12, 19, 26, 33, 40, 47, 54, 61, 0, 1, 2, 3, 4, 5, 6, 13, 20, 27, 34],
    [41, 48, 55, 62],
  ].flat(),
  47: [
    [40, 41, 48, 55, 54, 53, 46, 39, 33, 34, 62, 61, 60, 59, 52, 45, 38, 31, 32, 26, 27, 58, 51, 44, 37, 30, 23, 24],
    [25, 19, 20, 57, 50, 43, 36, 29, 22, 15, 16, 17, 18, 12, 13, 56, 49, 42, 35, 28, 21, 14, 7, 8, 9, 10, 11, 0, 1],
    [2, 3, 4, 5, 6],
  ].flat(),
};

/** For each cell the others in the order in which a free one is looked for. */
export const _gridPrior: readonly (readonly number[])[] = CELLS.map(
  (cell) => ODD_ROWS[cell] ?? cellsAround(cell, RINGS),
);

/** The main board has one cell less than the tables. */
export const _gridNeedSkip = (boardId: BOARD_ID, cell: number): boolean =>
  boardId === BOARD_ID.MAIN && cell === MAIN_BOARD_GRID_COUNT;

/** Whether two cells share a side. */
export function isNearBy(a: number, b: number, count = MAIN_BOARD_GRID_COUNT): boolean {
  const distance = b - a;
  if (distance === 1) return column(a) !== ROW_GRID_COUNT - 1 && a !== count - 1;
  if (distance === -1) return column(a) !== 0;
  return Math.abs(distance) === ROW_GRID_COUNT;
}

/** Whether two cells share a side or a corner. */
export function isNearByEx(a: number, b: number, count = MAIN_BOARD_GRID_COUNT): boolean {
  const distance = b - a;
  if (distance === 8 || distance === -6) return column(a) !== ROW_GRID_COUNT - 1;
  if (distance === 6 || distance === -8) return column(a) !== 0;
  return isNearBy(a, b, count);
}

/** Whether a point lies inside a rectangle, of which its border is no part. */
export function inRecTest(centre: Point, point: Point, halfWidth: number, halfHeight: number): boolean {
  return Math.abs(point.x - centre.x) < halfWidth && Math.abs(point.y - centre.y) < halfHeight;
}
