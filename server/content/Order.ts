import { PropertyType, UniPropType } from '../../src/net/schema/enums.ts';
import { chains } from './chains.ts';
import type { Rows } from './Rows.ts';

/** The wishes of each chain of orders, in their order: counts by kind. */
const wishes: Record<number, Record<number, number>[]> = {
  // the first steps: pens and leaves
  100: [
    { 33: 1 },
    { 38: 1 },
    { 32: 2 },
    { 37: 1, 32: 1 },
    { 36: 2 },
    { 33: 1, 37: 1 },
    { 38: 1 },
    { 50: 1, 36: 1 },
    { 39: 1 },
    { 33: 2 },
    { 51: 1, 38: 1 },
    { 57: 1, 33: 1 },
    { 39: 1, 37: 1 },
    { 95: 1, 38: 1 },
    { 40: 1 },
    { 133: 1, 57: 1 },
    { 39: 1, 51: 1 },
    { 152: 1, 38: 1 },
    { 41: 1 },
    { 42: 1, 33: 2 },
  ],
  // sweets, toys and birds out of the eggs
  200: [
    { 2: 1 },
    { 147: 1, 2: 1 },
    { 58: 1 },
    { 3: 1, 148: 1 },
    { 59: 1 },
    { 4: 1, 66: 1 },
    { 149: 1 },
    { 60: 1, 5: 1 },
    { 67: 1, 150: 1 },
    { 6: 1, 61: 1 },
    { 62: 1 },
    { 8: 1, 68: 1 },
  ],
  // the garden
  300: [
    { 105: 1 },
    { 106: 1, 115: 1 },
    { 120: 1 },
    { 107: 1 },
    { 116: 1, 106: 1 },
    { 108: 1, 121: 1 },
    { 129: 1, 107: 1 },
    { 109: 1 },
    { 117: 1, 122: 1 },
    { 110: 1, 118: 1 },
    { 111: 1, 68: 1 },
    { 113: 1 },
  ],
  // spells and lights
  400: [
    { 140: 1 },
    { 124: 1, 141: 1 },
    { 142: 1 },
    { 76: 1, 125: 1 },
    { 143: 1, 12: 1 },
    { 126: 1 },
    { 144: 1, 77: 1 },
    { 14: 1, 78: 1 },
    { 145: 1 },
    { 80: 1, 16: 1 },
  ],
  // potions and baths
  500: [
    { 162: 1 },
    { 163: 1, 173: 1 },
    { 164: 1 },
    { 174: 1, 163: 1 },
    { 165: 1 },
    { 175: 1, 164: 1 },
    { 166: 1, 86: 1 },
    { 167: 1 },
    { 176: 1, 166: 1 },
    { 168: 1, 88: 1 },
    { 178: 1 },
    { 171: 1 },
  ],
  // clothes for every guest
  600: [
    { 194: 1 },
    { 195: 1, 189: 1 },
    { 204: 1 },
    { 196: 1, 190: 1 },
    { 197: 1, 208: 1 },
    { 205: 1 },
    { 198: 1, 191: 1 },
    { 209: 1, 199: 1 },
    { 206: 1, 192: 1 },
    { 200: 1, 211: 1 },
    { 213: 1 },
    { 202: 1 },
  ],
};

const levels = new Map(chains.flatMap(({ firstId, levels }) => levels.map((_, i) => [firstId + i, i + 1] as const)));

/** taps that the things of an order take */
const effort = (duty: Record<number, number>) =>
  Object.entries(duty).reduce((sum, [kind, count]) => sum + count * 2 ** (levels.get(Number(kind))! - 1), 0);

const pay = (ID: PropertyType, Num: number) => ({ Type: UniPropType.UniPropTypeProperty, ID, Num });

export const Order: Rows<'Order'> = Object.entries(wishes).flatMap(([chain, orders]) =>
  orders.map((duty, i) => {
    const taps = effort(duty);
    return {
      ID: Number(chain) + i + 1,
      Rewards: [
        pay(PropertyType.Crystal, 3 + Math.round(taps ** 0.8)),
        pay(PropertyType.Gold, 5 + Math.round(taps / 2)),
        pay(PropertyType.Power, 2 + Math.round(taps / 8)),
      ],
      PassScore: 1 + Math.floor(Math.log2(taps)),
      Duty: Object.entries(duty).map(([kind, Count]) => ({ Thing: Number(kind), Count })),
    };
  }),
);
