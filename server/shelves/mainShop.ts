import { ShopShelfType } from '../../src/net/schema/enums.ts';
import { mainGoods } from '../content/store/mainGoods.ts';
import { today } from '../days.ts';
import type { Shop } from './Shop.ts';

export const mainShop: Shop = {
  all: ShopShelfType.ShopShelfTypeAll,
  goods: mainGoods,
  period: (_account, now) => today(now),
};
