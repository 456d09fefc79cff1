import { PropertyType, UniPropActType, UniPropType } from '../../../src/net/schema/enums.ts';
import type { UniProp } from '../../../src/net/schema/gen/gamesrv.ts';
import type { Step } from '../../activities/ladder.ts';
import { CHEST, currency, HOURGLASS, LUNCH_BOX, SILK_BAG, thing } from '../rewards.ts';

// The treasure hunt: tasks for the main board, and the prizes that hang along the climb.

type Prop = Partial<UniProp>;
const { Power, Gold, Diamond } = PropertyType;
const ofHunt =
  (ID: UniPropActType) =>
  (Num: number): Prop => ({ Type: UniPropType.UniPropTypeAct, ID, Num });

export const tickets = ofHunt(UniPropActType.UniPropActTypeTreasureLottery);
export const orderCoins = ofHunt(UniPropActType.UniPropActTypeTreasureOrderCoin);
export const points = ofHunt(UniPropActType.UniPropActTypeTreasureOrderScore);

/** The tasks side by side, from a quick one to one for an evening: the taps they take, and what they pay beside points. */
export const tasks: readonly { taps: readonly [number, number]; kinds: number; pays: readonly Prop[] }[] = [
  { taps: [4, 10], kinds: 1, pays: [currency(Gold, 5)] },
  { taps: [8, 24], kinds: 1, pays: [currency(Gold, 12)] },
  { taps: [16, 48], kinds: 2, pays: [tickets(1), currency(Gold, 15)] },
  { taps: [32, 90], kinds: 2, pays: [tickets(2), currency(Power, 10)] },
];
/** what an order coin is worth in taps */
export const TAPS_A_COIN = 5;
/** what a run begins with, so that one tries everything */
export const firstGifts: readonly Prop[] = [tickets(1), orderCoins(3)];

/** the boxes along the climb: wood, silver and gold */
const [WOOD, SILVER, GOLDEN] = [1, 2, 3];
/** A week of play reaches the top. The first reward of each hangs out to be seen. */
export const treasureSteps: readonly (Step & { box: number })[] = [
  { score: 5, box: WOOD, rewards: [currency(Gold, 30), currency(Power, 10)] },
  { score: 15, box: WOOD, rewards: [tickets(2), currency(Gold, 20)] },
  { score: 30, box: WOOD, rewards: [currency(Power, 30), orderCoins(3)] },
  { score: 50, box: SILVER, rewards: [thing(LUNCH_BOX), currency(Diamond, 3)] },
  { score: 75, box: WOOD, rewards: [currency(Gold, 80), tickets(1)] },
  { score: 105, box: WOOD, rewards: [orderCoins(6), currency(Power, 20)] },
  { score: 140, box: WOOD, rewards: [thing(HOURGLASS), currency(Gold, 50)] },
  { score: 180, box: SILVER, rewards: [thing(SILK_BAG), currency(Diamond, 5)] },
  { score: 230, box: WOOD, rewards: [tickets(3), currency(Gold, 100)] },
  { score: 290, box: WOOD, rewards: [currency(Power, 60), orderCoins(8)] },
  { score: 360, box: SILVER, rewards: [thing(CHEST), currency(Gold, 150)] },
  {
    score: 450,
    box: GOLDEN,
    rewards: [currency(Diamond, 30), thing(CHEST), tickets(5), currency(Gold, 300)],
  },
];
