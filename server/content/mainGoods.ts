import { AdvertType, GoodsType, ShopShelfType, UniPropType } from '../../src/net/schema/enums.ts';
import type { Good } from '../shelves/Shop.ts';

const { GoodsTypeAdvert, GoodsTypeDiamond, GoodsTypeGold } = GoodsType;

/** things by kind, with how many there are */
const things = (counts: Record<number, number>) =>
  Object.entries(counts).map(([id, Num]) => ({ Type: UniPropType.UniPropTypeThing, ID: Number(id), Num }));

/** The deal of the day, one after the other; the client shows the one at place 2. */
const daily = (id: number, gain: GoodsType, price: number, discount: number, kind: number, Num = 1): Good => ({
  ...{ id, shelf: ShopShelfType.ShopShelfTypeDaily, index: 2, gain, price, discount, count: 2 },
  props: things({ [kind]: Num }),
});

/** Three things for an advert. */
const special = (id: number, counts: Record<number, number>): Good => ({
  ...{ id, shelf: ShopShelfType.ShopShelfTypeSpecial, index: 0, gain: GoodsTypeAdvert, count: 1 },
  ...{ advert: AdvertType.AdvertTypeShopSpecial, props: things(counts) },
});

/** What the game's own shop sells. A thing for gold costs at least twice of what selling it brings. */
export const mainGoods: Good[] = [
  daily(1, GoodsTypeDiamond, 8, 5, 570),
  daily(2, GoodsTypeGold, 20, 6, 95, 2),
  daily(3, GoodsTypeDiamond, 6, 5, 560),
  daily(4, GoodsTypeGold, 24, 6, 152, 2),
  daily(5, GoodsTypeDiamond, 10, 6, 580),
  daily(6, GoodsTypeGold, 24, 6, 180, 2),
  daily(7, GoodsTypeDiamond, 12, 5, 900),

  special(11, { 540: 2, 22: 1, 36: 1 }),
  special(12, { 541: 1, 133: 1, 521: 1 }),
  special(13, { 540: 2, 95: 1, 560: 1 }),
  special(14, { 530: 1, 152: 1, 50: 1 }),
];
