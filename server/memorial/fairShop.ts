import { ShopShelfType } from '../../src/net/schema/enums.ts';
import { isOver } from '../activities/shares.ts';
import { fairGoods } from '../content/activities/fairGoods.ts';
import { today } from '../days.ts';
import type { Shop } from '../shelves/Shop.ts';

/** Open while the fair is; its shelves fill up every night. */
export const fairShop: Shop = {
  all: ShopShelfType.ShopShelfTypeActShopAll,
  goods: fairGoods,
  period: ({ memorial }, now) => (memorial && !isOver(memorial, now) ? today(now) : null),
};
