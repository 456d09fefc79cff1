/*
 * Offers two card boxes, one for crystals and one for diamonds, and decides per account whether
 * they are on sale.
 */
import { GoodsType, ShopShelfType } from '../../src/net/schema/enums.ts';
import { cardBox, collectionOpensAt } from '../content/collections/cards.ts';
import { today } from '../days.ts';
import type { Shop } from '../shelves/Shop.ts';
import { hasReached } from './boxes.ts';

const shelf = ShopShelfType.ShopShelfTypeCardBoxShop;

/** A shelf in the store, from the collection's opening on. */
export const cardShop: Shop = {
  all: ShopShelfType.ShopShelfTypeAll,
  goods: [
    { id: 9901, shelf, index: 0, gain: GoodsType.GoodsTypeCrystal, price: 40, rise: 20, props: [cardBox(2)] },
    { id: 9902, shelf, index: 1, gain: GoodsType.GoodsTypeDiamond, price: 60, props: [cardBox(3)] },
  ],
  // Before the player's estate reaches the opening chapter there is no period; from then on it is
  // the current day.
  period: (account, now) => (hasReached(account, collectionOpensAt) ? today(now) : null),
};
