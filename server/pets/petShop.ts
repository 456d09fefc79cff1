import { ShopShelfType } from '../../src/net/schema/enums.ts';
import { petGoods } from '../content/collections/pets.ts';
import { today } from '../days.ts';
import type { Shop } from '../shelves/Shop.ts';

/** Sells the skins that aren't won, from a packet of its own. */
export const petShop: Shop = {
  all: ShopShelfType.ShopShelfTypePetSkin,
  goods: petGoods,
  period: (_account, now) => today(now),
};
