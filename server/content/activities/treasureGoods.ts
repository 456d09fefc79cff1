import { GiftPackCategory } from '../../../src/net/schema/configEnums.ts';
import { GoodsType, ShopShelfType } from '../../../src/net/schema/enums.ts';
import type { Good } from '../../shelves/Shop.ts';
import type { Text } from '../board/chains.ts';
import { type Pack, packGoods } from '../store/packFormat.ts';
import { orderCoins, tickets } from './treasure.ts';

// What the shop of the treasure hunt sells: order coins, lottery tickets, and packs with both.

const { GoodsTypeDiamond, GoodsTypeFree, GoodsTypeGold } = GoodsType;

const category = GiftPackCategory.NormalGiftPack;
export const treasurePacks: readonly Pack[] = [
  {
    id: 2901,
    category,
    name: ['竹叶小包', 'Bamboo Bundle'],
    price: 1,
    label: '5',
    diamond: 30,
    props: [tickets(2), orderCoins(6)],
  },
  {
    id: 2902,
    category,
    name: ['探险补给箱', 'Expedition Supplies'],
    price: 6,
    label: '4',
    diamond: 200,
    props: [tickets(10), orderCoins(30)],
  },
  {
    id: 2903,
    category,
    name: ['魔法师的宝藏', "The Wizard's Hoard"],
    price: 12,
    label: '4',
    diamond: 450,
    props: [tickets(22), orderCoins(70)],
  },
];

const COINS = 'treasure.coins';
const TICKETS = 'treasure.tickets';
export const treasureTexts: Record<string, Text> = {
  [COINS]: ['订单币', 'Order Coins'],
  [TICKETS]: ['寻宝券', 'Treasure Tickets'],
};

export const treasureGoods: readonly Good[] = [
  ...[
    { gain: GoodsTypeFree, price: 0, count: 1, name: COINS, props: [orderCoins(1)] },
    { gain: GoodsTypeGold, price: 60, count: 3, name: COINS, props: [orderCoins(1)] },
    { gain: GoodsTypeDiamond, price: 10, count: 3, name: COINS, props: [orderCoins(4)] },
    { gain: GoodsTypeDiamond, price: 45, count: 2, name: COINS, props: [orderCoins(20)] },
    { gain: GoodsTypeDiamond, price: 12, count: 5, name: TICKETS, props: [tickets(1)] },
    { gain: GoodsTypeDiamond, price: 54, count: 2, name: TICKETS, props: [tickets(5)] },
  ].map((good, index) => ({ id: 601 + index, shelf: ShopShelfType.ShopShelfTypeActTreasure, index, ...good })),
  ...packGoods(ShopShelfType.ShopShelfTypeActShopGiftPack, treasurePacks),
];
