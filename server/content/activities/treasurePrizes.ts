import { ActTreasureLotteryTag, PropertyType } from '../../../src/net/schema/enums.ts';
import type { UniProp } from '../../../src/net/schema/gen/gamesrv.ts';
import { cardBox } from '../collections/cards.ts';
import { CHEST, currency, HOURGLASS, LUNCH_BOX, SILK_BAG, thing } from '../rewards.ts';

// What the lottery of the treasure hunt draws from.

type Prop = Partial<UniProp>;
const { Power, Gold, Diamond } = PropertyType;
const [CHARM, WATCH, SCISSORS] = [570, 580, 900];

/** what a draw costs without a ticket */
export const DIAMONDS_A_DRAW = 12;
/** by which the shares of all groups are told */
export const ALL = 10_000;

interface PrizeGroup {
  tag: ActTreasureLotteryTag;
  /** of ALL draws, how many win one of its prizes */
  share: number;
  /** each as likely as the others */
  prizes: readonly Prop[];
}
export const prizeGroups: readonly PrizeGroup[] = [
  { tag: ActTreasureLotteryTag.ActTreasureLotteryTagBest, share: 250, prizes: [currency(Diamond, 100), cardBox(4)] },
  {
    tag: ActTreasureLotteryTag.ActTreasureLotteryTagRare,
    share: 1750,
    prizes: [currency(Diamond, 10), cardBox(2), thing(CHEST), thing(SCISSORS)],
  },
  {
    tag: ActTreasureLotteryTag.ActTreasureLotteryTagNone,
    share: 8000,
    prizes: [
      currency(Gold, 30),
      currency(Gold, 60),
      currency(Power, 10),
      currency(Power, 20),
      thing(LUNCH_BOX),
      thing(HOURGLASS),
      thing(CHARM),
      thing(WATCH),
      thing(SILK_BAG),
    ],
  },
];
