import { GiftPackCategory } from '../../../src/net/schema/configEnums.ts';
import { AdvertType, GoodsType, ShopShelfType } from '../../../src/net/schema/enums.ts';
import type { Good } from '../../shelves/Shop.ts';
import { opensAt } from '../opensAt.ts';
import { thing } from '../rewards.ts';
import { type Pack, packsInSteps, packsOf } from './packFormat.ts';

const { GoodsTypeAdvert, GoodsTypeDiamond, GoodsTypeGold } = GoodsType;

/** things by kind, with how many there are */
const things = (counts: Record<number, number>) =>
  Object.entries(counts).map(([kind, count]) => thing(Number(kind), count));

/** The deal of the day, one after the other; the client shows the one at place 2. */
const daily = (id: number, gain: GoodsType, price: number, discount: number, kind: number, Num = 1): Good => ({
  id,
  shelf: ShopShelfType.ShopShelfTypeDaily,
  index: 2,
  gain,
  price,
  discount,
  count: 2,
  props: things({ [kind]: Num }),
});

/** Three things for an advert. */
const special = (id: number, counts: Record<number, number>): Good => ({
  id,
  shelf: ShopShelfType.ShopShelfTypeSpecial,
  index: 0,
  gain: GoodsTypeAdvert,
  count: 1,
  advert: AdvertType.AdvertTypeShopSpecial,
  stars: opensAt.specialDeal,
  props: things(counts),
});

// Packs that fill up producers, and the bag. On each shelf they can be bought one after the other, and what they hold is
// worth the full price that is struck through.

const plants = packsOf(GiftPackCategory.ItemSupplyOne, [
  { name: ['嫩芽篮', 'Sprout Basket'], price: 1, label: '5', diamond: 40, things: { 95: 2, 570: 2 } },
  { name: ['温室套装', 'Greenhouse Set'], price: 6, label: '5', diamond: 420, things: { 97: 2, 571: 3 } },
  { name: ['百花车', 'Cartload of Blossoms'], price: 12, label: '4', diamond: 1100, things: { 99: 1, 572: 2 } },
]);
const medicines = packsOf(GiftPackCategory.ItemSupplyTwo, [
  { name: ['学徒药箱', "Apprentice's Kit"], price: 1, label: '5', diamond: 40, things: { 152: 2, 570: 2 } },
  { name: ['炼药师套装', "Brewer's Set"], price: 6, label: '5', diamond: 420, things: { 154: 2, 571: 3 } },
  { name: ['月光秘方', 'Moonlight Recipe'], price: 12, label: '4', diamond: 1100, things: { 156: 1, 572: 2 } },
]);
const clothes = packsOf(GiftPackCategory.ItemSupplyThree, [
  { name: ['针线盒', 'Sewing Box'], price: 1, label: '5', diamond: 40, things: { 180: 2, 570: 2 } },
  { name: ['裁缝套装', "Tailor's Set"], price: 6, label: '5', diamond: 420, things: { 182: 2, 571: 3 } },
  { name: ['舞会衣箱', 'Ball Gown Trunk'], price: 12, label: '4', diamond: 1100, things: { 184: 1, 572: 2 } },
]);
const bags = packsOf(GiftPackCategory.ItemSupplyFour, [
  { name: ['小挎包', 'Little Satchel'], price: 1, label: '5', diamond: 40, things: { 590: 1 } },
  { name: ['旅行背包', "Traveller's Pack"], price: 3, label: '5', diamond: 180, things: { 590: 2 } },
  { name: ['远征背包', 'Expedition Pack'], price: 6, label: '5', diamond: 420, things: { 590: 3 } },
  { name: ['云上大背包', 'Cloud Rucksack'], price: 12, label: '4', diamond: 1260, things: { 590: 4 } },
]);
export const supplyPacks: readonly Pack[] = [...plants, ...medicines, ...clothes, ...bags];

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

  ...packsInSteps(ShopShelfType.ShopShelfTypeBotanyCharger, plants),
  ...packsInSteps(ShopShelfType.ShopShelfTypeMedicamentCharger, medicines),
  ...packsInSteps(ShopShelfType.ShopShelfTypeClothesCharger, clothes),
  ...packsInSteps(ShopShelfType.ShopShelfTypeBagCharger, bags, { isOnce: true }),
];
