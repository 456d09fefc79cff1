/*
 * Writes fixed test values straight into the client's data. The tables at the top say what to set,
 * and each method of the kit carries one of them over to the data manager or the thing manager.
 * The methods don't depend on each other and can be called in any order.
 */
import { THING_POS_TYPE } from '../board/THING_POS_TYPE.ts';
import { Singleton } from '../core/Singleton.ts';
import { services } from '../core/services.ts';
import { THING_STATUS } from '../net/schema/configEnums.ts';
import { BOARD_ID } from '../net/schema/enums.ts';

/**
 * The keys must match the field names of the data manager and of its `property`, since they are
 * assigned by name.
 */
const TestValues = {
  data: { bagGridCount: 1, bagGridBought: 0, starStage: 0, onceBonus: true },
  wallet: { star: 40, crystal: 100, power: 200, gold: 10_000, diamond: 10_000 },
};

const { THING_STATUS_NORMAL: FREE, THING_STATUS_LOCKED_1: GREYED } = THING_STATUS;
const { THING_STATUS_LOCKED_2: CRATED, THING_STATUS_BUBBLE: BUBBLE } = THING_STATUS;
/** the kind, how it stands, and on which cells */
const testCreateItems: readonly (readonly [kind: number, status: THING_STATUS, ...cells: number[]])[] = [
  [113, BUBBLE, 0, 53],
  [50, FREE, 1],
  [56, BUBBLE, 2],
  [551, FREE, 3, 4],
  [54, GREYED, 7],
  [54, FREE, 8],
  [137, FREE, 9],
  [55, FREE, 10],
  [113, CRATED, 14],
  [66, CRATED, 15],
  [1, FREE, 16, 32, 33],
  [27, FREE, 17],
  [37, FREE, 18, 19],
  [38, FREE, 20],
  [800, FREE, 21, 22, 42, 43],
  [52, FREE, 24],
  [801, FREE, 28],
  [10, FREE, 35, 36, 37, 38],
  [2, FREE, 39],
];
const testAddGifts = [8, 9, 10, 11];
/** by the producer's category, each product with its cell */
const testCtrlProd: readonly (readonly [category: number, products: readonly (readonly [number, number])[]])[] = [];

/** Brings the game into a known state. The server hears of none of it, unlike of what the developer console does. */
export class ForTest extends Singleton<ForTest>() {
  /**
   * Overwrites these five amounts, so calling it again adds nothing; other properties stay as they
   * are.
   */
  getTestCurrency(): void {
    Object.assign(services.dataManager.property, TestValues.wallet);
  }
  getTestValues(): void {
    Object.assign(services.dataManager, TestValues.data);
  }

  /** Cells that hold something keep it. */
  createBoardThings(): void {
    // Spreads each row into one item per cell: [113, BUBBLE, 0, 53] becomes two, for cells 0 and
    // 53.
    const items = testCreateItems.flatMap(([kind, status, ...cells]) => cells.map((cell) => ({ kind, status, cell })));
    // Creates the things in ascending order of cells, whatever the order of the table; the sort
    // works on a copy.
    for (const { kind, status, cell } of items.toSorted((a, b) => a.cell - b.cell))
      services.thingManager.createThingFortest(BOARD_ID.MAIN, kind, cell, 0, 0, THING_POS_TYPE.GRID, status);
  }
  createAddGifts(): void {
    services.dataManager.addGifts(testAddGifts.map((Id) => ({ Id })));
  }
  /**
   * Enters each category in both the set and the map, which keeps the two in step; products
   * already there for it are replaced.
   */
  createCtrlProd(): void {
    const { prodCtrlSet, prodCtrlMap } = services.dataManager;
    for (const [category, products] of testCtrlProd) {
      prodCtrlSet.add(category);
      prodCtrlMap.set(
        category,
        products.map(([ID, Pos]) => ({ ID, Pos })),
      );
    }
  }
}
