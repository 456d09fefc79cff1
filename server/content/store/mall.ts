import { GiftPackCategory } from '../../../src/net/schema/configEnums.ts';
import { MONEY_TYPE } from '../../../src/net/schema/enums.ts';
import type { Text } from '../board/chains.ts';
import type { Pack } from './packFormat.ts';

// What the store sells. Buying helps, and nobody has to: all of it can be merged, found or earned as well.

const { MONEY_TYPE_GOLD, MONEY_TYPE_DIAMOND } = MONEY_TYPE;

/** The free thing of each weekday, from Sunday on. */
export const dailyGifts = [530, 541, 521, 560, 542, 550, 522];

/** hours that a selection of the limited supply stays */
export const SUPPLY_HOURS = 4;
/** diamonds for another one */
export const SUPPLY_REFRESH_COST = 5;
/** The places of a selection, each for a thing of some level from a chain that the player has begun. */
export const supplyPlaces = [
  { id: 1, level: 3, type: MONEY_TYPE_GOLD, count: 5 },
  { id: 2, level: 4, type: MONEY_TYPE_GOLD, count: 4 },
  { id: 3, level: 5, type: MONEY_TYPE_GOLD, count: 3 },
  { id: 4, level: 5, type: MONEY_TYPE_DIAMOND, count: 3 },
  { id: 5, level: 6, type: MONEY_TYPE_DIAMOND, count: 2 },
  { id: 6, level: 7, type: MONEY_TYPE_DIAMOND, count: 1 },
];
/** For gold four times what selling the thing brings, for diamonds a little more than the power in it is worth. */
export const supplyPrice = (level: number, type: MONEY_TYPE) =>
  type === MONEY_TYPE_GOLD ? 2 ** level : Math.ceil(0.3 * 2 ** level);

/** how many tools are sold on one day */
export const VALUABLES_A_DAY = 6;
/** Tools for diamonds. Each day has the next ones, and begins anew after the last. */
export const valuables = [
  { id: 1, thing: 900, price: 12, count: 3 },
  { id: 2, thing: 560, price: 8, count: 3 },
  { id: 3, thing: 570, price: 10, count: 3 },
  { id: 4, thing: 909, price: 45, count: 1 },
  { id: 5, thing: 903, price: 18, count: 2 },
  { id: 6, thing: 530, price: 25, count: 2 },
  { id: 7, thing: 581, price: 22, count: 2 },
  { id: 8, thing: 906, price: 12, count: 3 },
  { id: 9, thing: 590, price: 60, count: 1 },
  { id: 10, thing: 571, price: 22, count: 2 },
  { id: 11, thing: 901, price: 30, count: 1 },
  { id: 12, thing: 561, price: 20, count: 2 },
  { id: 13, thing: 801, price: 20, count: 2 },
];

/** By price. One unit of money is worth 50 diamonds, 150 gold or 5 tickets, and more of them in a larger pack. */
const sizes = (
  firstId: number,
  name: Text,
  currency: 'diamond' | 'gold' | 'ticket',
  amounts: Record<number, number>,
): Pack[] => {
  const category = currency === 'ticket' ? GiftPackCategory.AdTicktPack : GiftPackCategory.ShopCoinPack;
  return Object.entries(amounts).map(([price, amount], i) => ({
    id: firstId + i,
    category,
    name: [`${amount}${name[0]}`, `${amount} ${name[1]}`],
    price: Number(price),
    [currency]: amount,
  }));
};
/** Packs of one currency, three or six of each; the first purchase of one that holds no tickets brings it twice. */
export const currencyPacks = [
  ...sizes(2101, ['钻石', 'Diamonds'], 'diamond', { 1: 50, 3: 160, 6: 330, 12: 700, 20: 1200, 30: 1850 }),
  ...sizes(2201, ['金币', 'Coins'], 'gold', { 1: 150, 6: 1000, 12: 2200 }),
  ...sizes(2301, ['广告券', 'Ad Tickets'], 'ticket', { 1: 5, 6: 35, 12: 80 }),
];

interface Banner extends Pack {
  /** how often it can be bought each time it is there */
  count: number;
}
const category = GiftPackCategory.NormalGiftPack;
/** The large offers. A new one comes every few days, and each stays until the one after the next comes. */
export const banners: readonly Banner[] = [
  {
    id: 2401,
    category,
    name: ['花园', 'Garden'],
    picture: 'store/gift_garden',
    price: 6,
    count: 2,
    diamond: 320,
    power: 200,
    things: { 911: 1 },
  },
  {
    id: 2402,
    category,
    name: ['野餐', 'Picnic'],
    picture: 'store/gift_picnic',
    price: 3,
    count: 3,
    diamond: 120,
    power: 240,
    things: { 530: 2 },
  },
  {
    id: 2403,
    category,
    name: ['工坊', 'Workshop'],
    picture: 'store/gift_magic',
    price: 12,
    count: 1,
    diamond: 720,
    gold: 400,
    things: { 901: 2, 904: 1 },
  },
];
/** days between two banners */
export const BANNER_DAYS = 2;

export const mallPacks: readonly Pack[] = [...currencyPacks, ...banners];
