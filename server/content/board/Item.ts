import { ITEM_USAGE } from '../../../src/net/schema/configEnums.ts';
import type { Rows } from '../Rows.ts';
import { chains } from './chains.ts';

/** Currencies and tools: copying, splitting or refilling these would make something out of nothing. */
const special = chains.map(({ category }) => category).filter((category) => category > 100);
const openedOnce = [7, ...special];

/** The items of one chain, level by level. */
const items = (firstId: number, Effects: ITEM_USAGE, params: number[], limit: number[] = []): Rows<'Item'> =>
  params.map((Param, i) => ({ ID: firstId + i, Usage: [{ Effects, Param, Limit: limit.map((ID) => ({ ID })) }] }));

export const Item: Rows<'Item'> = [
  ...items(520, ITEM_USAGE.ITEM_USAGE_GOLD_UP, [3, 8, 20, 48, 110, 250]),
  ...items(540, ITEM_USAGE.ITEM_USAGE_POWER_UP, [3, 7, 16, 36, 80]),
  ...items(550, ITEM_USAGE.ITEM_USAGE_DIAMOND_UP, [1, 3, 7, 16]),
  // seconds
  ...items(560, ITEM_USAGE.ITEM_USAGE_SPEED_UP, [600, 1800, 5400]),
  ...items(580, ITEM_USAGE.ITEM_USAGE_ACC_SINGLE, [900, 2100, 4800, 10800]),
  ...items(906, ITEM_USAGE.ITEM_USAGE_AREA_SPEED, [600, 1800, 5400]),
  ...items(909, ITEM_USAGE.ITEM_USAGE_INFINITE_POWER, [900, 3600]),
  // contents added
  ...items(570, ITEM_USAGE.ITEM_USAGE_CHARGE, [5, 12, 28, 60], openedOnce),
  // the highest level that it works on
  ...items(900, ITEM_USAGE.ITEM_USAGE_SPLIT, [5, 9, 15], openedOnce),
  ...items(903, ITEM_USAGE.ITEM_USAGE_COPY_THING, [4, 7, 10], openedOnce),
  ...items(590, ITEM_USAGE.ITEM_USAGE_EXPAND_BAG, [1]),
  ...items(912, ITEM_USAGE.ITEM_USAGE_SCORE_UP, [10, 22, 48, 105]),
  ...items(1001, ITEM_USAGE.ITEM_USAGE_JIGSAW_NORMAL, [1]),
  ...items(1002, ITEM_USAGE.ITEM_USAGE_JIGSAW_SPECIAL, [1]),
];
