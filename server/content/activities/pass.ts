import { GiftPackCategory } from '../../../src/net/schema/configEnums.ts';
import { PropertyType } from '../../../src/net/schema/enums.ts';
import type { UniProp } from '../../../src/net/schema/gen/gamesrv.ts';
import { orderChains } from '../orders/orderChains.ts';
import { CHEST, currency, HOURGLASS, LUNCH_BOX, SILK_BAG, thing } from '../rewards.ts';
import type { Pack } from '../store/packFormat.ts';

export const seasonPack: Pack = {
  id: 5001,
  category: GiftPackCategory.NormalGiftPack,
  name: ['庄园通行证', 'Season Pass'],
  price: 6,
  label: '2',
};

export const passTerms = {
  levels: 30,
  /** points of each level, and how many common orders bring in a day */
  pointsALevel: 40,
  dailyPoints: 60,
  diamondsALevel: 20,
  days: 28,
};

// ---- its orders

const A_DAY = 3;
/** What the first guests ask for, who are there long before the pass: everybody can bring that. */
const wishes = orderChains
  .filter(({ stars }) => stars === 0)
  .flatMap(({ orders }) => orders.slice(6))
  .sort((a, b) => a.length - b.length || a[0]! - b[0]!);
/** So many places on is the next wish, which goes through them all before one comes again. */
const STRIDE = 7;

export const passOrders = {
  id: 9000,
  orders: Array.from({ length: passTerms.days * A_DAY }, (_, i) => wishes[(i * STRIDE) % wishes.length]!),
};
/** The orders of each day of the season, by their numbers. */
export const passDays = Array.from({ length: passTerms.days }, (_, day) =>
  Array.from({ length: A_DAY }, (_, i) => passOrders.id + 1 + day * A_DAY + i),
);

// ---- its levels

type Prop = Partial<UniProp>;
const { Power, Gold, Diamond } = PropertyType;

/** what levels bring in turn, free and with the pass */
const free = [currency(Gold, 20), currency(Power, 20), thing(LUNCH_BOX), currency(Gold, 30), currency(Diamond, 3)];
const paid: Prop[][] = [
  [currency(Diamond, 15), currency(Gold, 60)],
  [currency(Power, 80), thing(SILK_BAG)],
  [currency(Diamond, 15), thing(HOURGLASS)],
  [currency(Gold, 100), thing(LUNCH_BOX, 2)],
  [currency(Diamond, 20), currency(Power, 60)],
];
/** every tenth level is a great prize */
const GREAT = 10;
const great = [
  { free: thing(SILK_BAG + 1), paid: [currency(Diamond, 40), thing(CHEST)] },
  { free: thing(CHEST), paid: [currency(Diamond, 60), thing(CHEST, 2)] },
  { free: currency(Diamond, 10), paid: [currency(Diamond, 100), thing(CHEST, 3)] },
];

export const passLevels = Array.from({ length: passTerms.levels }, (_, level) => {
  const prize = (level + 1) % GREAT ? null : great[(level + 1) / GREAT - 1]!;
  return {
    isGreat: !!prize,
    free: prize?.free ?? free[level % free.length]!,
    paid: prize?.paid ?? paid[level % paid.length]!,
  };
});
