import { ShopShelfType } from '../../src/net/schema/enums.ts';
import { isOver } from '../activities/shares.ts';
import { treasureGoods } from '../content/activities/treasureGoods.ts';
import { today } from '../days.ts';
import type { Shop } from '../shelves/Shop.ts';

/** Open while the player's hunt is; its shelves fill up every night. */
export const treasureShop: Shop = {
  all: ShopShelfType.ShopShelfTypeActTreasure,
  goods: treasureGoods,
  period: ({ treasure }, now) => (treasure && !isOver(treasure, now) ? today(now) : null),
};
