/*
 * Checks the search tables and the neighbour tests for cells numbered row by row, seven to a row,
 * with the edges and the last cell as the special cases.
 */
import { expect, test } from 'vitest';
import { BOARD_ID } from '../../net/schema/enums.ts';
import { _gridNearCount, _gridNeedSkip, _gridPrior, isNearBy, isNearByEx } from './geometry.ts';

test('the search around a cell names every other cell once, neighbours first', () => {
  expect(_gridPrior[8]!.slice(0, 8)).toEqual([1, 2, 9, 16, 15, 14, 7, 0]);
  // Corners have 3 neighbours, edges 5 and inner cells 8; the tables count cell 62 like any other.
  expect([0, 3, 24, 54, 55, 61, 62].map((cell) => _gridNearCount[cell])).toEqual([3, 5, 8, 8, 5, 5, 3]);
  for (const [cell, order] of _gridPrior.entries()) {
    // The order written out for cell 26 leaves out 62 as well as itself.
    const missing = cell === 26 ? [26, 62] : [cell];
    const others = Array.from({ length: 63 }, (_, i) => i).filter((i) => !missing.includes(i));
    expect([...order].sort((a, b) => a - b)).toEqual(others);
    const near = order.slice(0, _gridNearCount[cell]);
    // The count of 63 is needed here, as with the default of 62 cells 61 and 62 are no neighbours.
    expect(near.every((other) => isNearByEx(cell, other, 63))).toBe(true);
  }
});

// Cells 6 and 7 differ by 1 but lie on different rows, so the difference alone is not enough.
test.each([
  [6, 7, 62, false, false],
  [5, 6, 62, true, true],
  [7, 6, 62, false, false],
  [6, 14, 62, false, false],
  [6, 12, 62, false, true],
  [5, 13, 62, false, true],
  [61, 62, 62, false, false],
  [61, 62, 63, true, true],
  [30, 37, 62, true, true],
])('cells %i and %i of %i: side %s, side or corner %s', (a, b, count, side, corner) => {
  expect([isNearBy(a, b, count), isNearByEx(a, b, count)]).toEqual([side, corner]);
});

test('only the main board lacks its last cell', () => {
  expect([_gridNeedSkip(BOARD_ID.MAIN, 62), _gridNeedSkip(BOARD_ID.MEMORIAL, 62)]).toEqual([true, false]);
});
