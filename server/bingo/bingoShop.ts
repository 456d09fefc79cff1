import { ShopShelfType } from '../../src/net/schema/enums.ts';
import { isOver } from '../activities/shares.ts';
import { bingoGoods } from '../content/activities/bingoGoods.ts';
import { today } from '../days.ts';
import type { Shop } from '../shelves/Shop.ts';

/** Open while the player's game is; its shelves fill up every night. */
export const bingoShop: Shop = {
  all: ShopShelfType.ShopShelfTypeBingoGiftPack,
  goods: bingoGoods,
  period: ({ bingo }, now) => (bingo && !isOver(bingo, now) ? today(now) : null),
};
