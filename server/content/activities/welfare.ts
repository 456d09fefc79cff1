import { GiftPackCategory } from '../../../src/net/schema/configEnums.ts';
import { PropertyType } from '../../../src/net/schema/enums.ts';
import type { SignInRewardConfig, UniProp } from '../../../src/net/schema/gen/gamesrv.ts';
import { suit } from '../collections/DressSuit.ts';
import { CHEST, currency, LUNCH_BOX, SILK_BAG, thing } from '../rewards.ts';
import type { Pack } from '../store/packFormat.ts';

const { Power, Gold, Diamond } = PropertyType;

/** The most that all free offers bring on an average day: they help, and nobody has to take them. */
export const FREE_A_DAY = { power: 100, diamonds: 10 };

// ---- the sign-in

const day = (properties: [PropertyType, number][], things: number[] = []): Partial<SignInRewardConfig> => ({
  PropertyRewards: properties.map(([Type, Num]) => ({ Type, Num })),
  ItemRewards: things.map((ID) => ({ ID, Num: 1 })),
});

/** What the seven days bring, from the first on. An advert brings the same once more. */
export const signInDays = [
  day([[Power, 10]]),
  day([[Gold, 30]]),
  day([], [LUNCH_BOX]),
  day([[Power, 10]]),
  day([[Gold, 50]]),
  day([], [SILK_BAG]),
  day(
    [
      [Diamond, 3],
      [Power, 10],
    ],
    [CHEST],
  ),
];

// ---- the growth fund

export const fundPack: Pack = {
  id: 2601,
  category: GiftPackCategory.NormalGiftPack,
  name: ['成长基金', 'Growth Fund'],
  price: 12,
};

/** The stars from which each level is paid, and what it pays: five times what the same money buys at once. */
export const fundLevels: readonly [stars: number, rewards: Partial<UniProp>[]][] = [
  [6, [currency(Diamond, 120), currency(Power, 100)]],
  [12, [currency(Gold, 300), thing(SILK_BAG)]],
  [16, [currency(Diamond, 160), thing(LUNCH_BOX)]],
  [20, [currency(Power, 300), currency(Gold, 300)]],
  [25, [currency(Diamond, 220), thing(CHEST)]],
  [30, [currency(Power, 400), thing(SILK_BAG + 1)]],
  [35, [currency(Diamond, 260), currency(Gold, 400)]],
  [40, [currency(Power, 500), thing(CHEST)]],
  [45, [currency(Diamond, 340), currency(Gold, 500)]],
  [50, [suit(10), currency(Diamond, 400)]],
];

// ---- the wishing bottle

export const bottlePack: Pack = {
  id: 2602,
  category: GiftPackCategory.NormalGiftPack,
  name: ['许愿瓶', 'Wishing Bottle'],
  price: 3,
  label: '2.5',
};

export const bottleTerms = {
  days: 7,
  /** points from which it can be bought, a mark on the way, and the most that it holds */
  points: [300, 600, 1200],
};
