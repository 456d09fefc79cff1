/*
 * Builds the fair's goods for three shelves: packs, things of the event, and special things. Both
 * the packs and the single goods make their props with the same helper, which sends them to the
 * fair's board.
 */
import { GiftPackCategory } from '../../../src/net/schema/configEnums.ts';
import { BOARD_ID, GoodsType, ShopShelfType } from '../../../src/net/schema/enums.ts';
import type { Good } from '../../shelves/Shop.ts';
import { thing } from '../rewards.ts';
import { type Pack, packGoods } from '../store/packFormat.ts';

// What the shop of the keepsake fair sells. Things go to the fair's own board.

const { GoodsTypeDiamond, GoodsTypeFree, GoodsTypeGold } = GoodsType;

/**
 * Object keys are strings, so they are turned back into numbers. Number-like keys also come out in
 * ascending order, however they are written: { 2034: 3, 914: 1 } gives 914 first.
 */
const things = (counts: Record<number, number>) =>
  Object.entries(counts).map(([kind, count]) => thing(Number(kind), count, BOARD_ID.MEMORIAL));

const category = GiftPackCategory.NormalGiftPack;
export const fairPacks: readonly Pack[] = [
  {
    id: 2701,
    category,
    name: ['游园零食袋', 'Bag of Fair Treats'],
    price: 1,
    label: '5',
    diamond: 30,
    props: things({ 2013: 2, 913: 1 }),
  },
  {
    id: 2702,
    category,
    name: ['派对惊喜箱', 'Crate of Surprises'],
    price: 6,
    label: '4',
    diamond: 240,
    props: things({ 2034: 3, 914: 1 }),
  },
  {
    id: 2703,
    category,
    name: ['游园大奖', "Showman's Trunk"],
    price: 12,
    label: '4',
    diamond: 560,
    props: things({ 2034: 4, 915: 1 }),
  },
];

/**
 * The shelf is left out here and added by the caller. Good 401 asks for two of thing 2012; those
 * without a last argument give one.
 */
const good = (id: number, index: number, gain: GoodsType, price: number, count: number, kind: number, Num = 1) => ({
  id,
  index,
  gain,
  price,
  count,
  props: things({ [kind]: Num }),
});

/**
 * Each shelf has its own index from 0, while ids differ across all shelves.
 */
export const fairGoods: readonly Good[] = [
  ...packGoods(ShopShelfType.ShopShelfTypeActShopGiftPack, fairPacks),
  ...[
    good(401, 0, GoodsTypeFree, 0, 1, 2012, 2),
    good(402, 1, GoodsTypeGold, 40, 3, 2013),
    good(403, 2, GoodsTypeGold, 40, 3, 2043),
    good(404, 3, GoodsTypeGold, 40, 3, 2023),
    good(405, 4, GoodsTypeDiamond, 15, 3, 2034),
    good(406, 5, GoodsTypeDiamond, 20, 2, 913),
  ].map((good) => ({ ...good, shelf: ShopShelfType.ShopShelfTypeActShopActItem })),
  ...[
    good(411, 0, GoodsTypeDiamond, 8, 3, 560),
    good(412, 1, GoodsTypeDiamond, 10, 3, 570),
    good(413, 2, GoodsTypeDiamond, 12, 2, 900),
  ].map((good) => ({ ...good, shelf: ShopShelfType.ShopShelfTypeActShopSpecialItem })),
];
