import { DRESS_SUIT_GET_WAY } from '../../../src/net/schema/configEnums.ts';
import { BingoTaskType, PropertyType, UniPropActType, UniPropType } from '../../../src/net/schema/enums.ts';
import type { UniProp } from '../../../src/net/schema/gen/gamesrv.ts';
import type { Text } from '../board/chains.ts';
import { cardBox } from '../collections/cards.ts';
import { suit, suitOfWeek } from '../collections/DressSuit.ts';
import { CHEST, currency, HOURGLASS, LUNCH_BOX, SILK_BAG, thing } from '../rewards.ts';

// Bingo: missions bring tickets, each ticket turns a card over, and full lines pay more.

type Prop = Partial<UniProp>;
const { Power, Gold, Diamond } = PropertyType;

export const bingoTickets = (Num: number): Prop => ({
  Type: UniPropType.UniPropTypeAct,
  ID: UniPropActType.UniPropActTypeBingoTicket,
  Num,
});

// ---- the missions; all together ask for what a week of play brings

interface Mission {
  name: Text;
  type: BingoTaskType;
  /** how much of it, and the tickets that this pays, one stage after the other */
  stages: readonly (readonly [target: number, tickets: number])[];
}
/** Things from the main board, handed in one order after the other. */
interface OrderMission {
  name: Text;
  /** taps that an order takes, at least and at most */
  taps: readonly [number, number];
  tickets: number;
  /** how many orders, and what the last one brings beside its tickets */
  orders: number;
  prize: Prop;
}

export const bingoOrders: readonly OrderMission[] = [
  {
    name: ['给宾果小店进点货', 'Stock the bingo stall'],
    taps: [4, 10],
    tickets: 1,
    orders: 5,
    prize: currency(Gold, 60),
  },
  {
    name: ['为抽奖台添彩头', 'Prizes for the raffle'],
    taps: [8, 24],
    tickets: 1,
    orders: 4,
    prize: currency(Power, 30),
  },
  { name: ['准备压轴大奖', 'The grand finale'], taps: [24, 60], tickets: 2, orders: 3, prize: currency(Diamond, 10) },
];

const each = (tickets: number, ...targets: number[]) => targets.map((target) => [target, tickets] as const);
export const bingoMissions: readonly Mission[] = [
  { type: BingoTaskType.BingoTaskDailySign, name: ['登录游戏', 'Log in'], stages: each(1, 1, 2, 3, 4, 5, 6, 7) },
  {
    type: BingoTaskType.BingoTaskPowerCount,
    name: ['消耗体力', 'Spend energy'],
    stages: each(1, 50, 120, 200, 300, 400, 520, 660, 800),
  },
  { type: BingoTaskType.BingoTaskTypeStarNum, name: ['获得星星', 'Earn stars'], stages: each(1, 2, 4, 6) },
  {
    type: BingoTaskType.BingoTaskTypeCrystalConsume,
    name: ['修建庄园，消耗水晶', 'Spend crystals on the estate'],
    stages: each(1, 80, 200, 350),
  },
  { type: BingoTaskType.BingoTaskTypeMergeProduce, name: ['解锁发射器', 'Unlock a producer'], stages: each(2, 1) },
  { type: BingoTaskType.BingoTaskDiamondConsume, name: ['消耗钻石', 'Spend diamonds'], stages: each(1, 10, 40) },
  { type: BingoTaskType.BingoTaskTypePay, name: ['购买任意礼包', 'Buy any pack'], stages: each(5, 1) },
];
/** The level of the producer that is to be unlocked. */
export const producerLevel = (isNewbie: boolean) => (isNewbie ? 5 : 6);

// ---- the card

/** What lies under its sixteen cells. */
const cells: readonly Prop[] = [
  ...[10, 10, 15, 20, 30].map((count) => currency(Gold, count)),
  ...[3, 3, 5, 5, 8].map((count) => currency(Power, count)),
  ...[1, 1, 2].map((count) => currency(Diamond, count)),
  thing(LUNCH_BOX),
  thing(HOURGLASS),
  cardBox(1),
];
/** What its ten lines pay: four rows, a diagonal, four columns from the right, the other diagonal. */
const lines: readonly Prop[] = [
  currency(Gold, 25),
  currency(Power, 10),
  currency(Gold, 40),
  currency(Diamond, 2),
  thing(SILK_BAG),
  currency(Power, 10),
  currency(Gold, 30),
  currency(Diamond, 2),
  currency(Power, 15),
  cardBox(3),
];
/** the plate that each line's reward lies on: common, rare, or great for the diagonals */
export const linePlates = [0, 0, 0, 1, 2, 0, 0, 1, 0, 2];

/** Each new card pays more than the last one, up to this one. */
export const BEST_CARD = 2;
const better = (card: number) => (prop: Prop) =>
  prop.Type === UniPropType.UniPropTypeProperty
    ? { ...prop, Num: Math.round(prop.Num! * (1 + Math.min(card, BEST_CARD) / 2)) }
    : prop;
export const cellPrizes = (card: number): Prop[] => cells.map(better(card));
export const linePrizes = (card: number): Prop[] => lines.map(better(card));

// ---- the ladder

/** what newcomers are dressed in at the end, for their party */
const PARTY = 11;
/** The draws that each level takes, and its reward. */
export const bingoLevels = (isNewbie: boolean, week: number): readonly (readonly [draws: number, reward: Prop])[] => [
  [4, currency(Power, 15)],
  [8, currency(Gold, 60)],
  [13, thing(LUNCH_BOX)],
  [19, currency(Diamond, 8)],
  [25, thing(SILK_BAG)],
  [32, thing(CHEST)],
  [40, isNewbie ? suit(PARTY) : suitOfWeek(DRESS_SUIT_GET_WAY.BINGO, week)],
];

export const bingoTexts: Record<string, Text> = {
  ...Object.fromEntries([...bingoOrders, ...bingoMissions].map(({ name }, i) => [`bingo.mission.${i + 1}`, name])),
  'bingo.good.free': ['今日免费券', 'Free ticket of the day'],
  'bingo.good.one': ['再来一张', 'One more ticket'],
  'bingo.good.five': ['五张更划算', 'A bundle of five'],
};
