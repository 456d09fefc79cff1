import { ShopShelfType } from '../../src/net/schema/enums.ts';
import { mainGoods } from '../content/mainGoods.ts';
import { nextMidnight, startOfDay } from '../days.ts';
import type { Shop } from './Shop.ts';

export const mainShop: Shop = {
  all: ShopShelfType.ShopShelfTypeAll,
  goods: mainGoods,
  period: (_account, now) => ({ start: startOfDay(now), end: nextMidnight(now) }),
};
