import { services } from '../../core/services.ts';
import { BingoTaskType, GoodsType, PropertyType, UniPropActType, UniPropType } from '../../net/schema/enums.ts';
import { BingoGetStatusRsp, GoodsInfo } from '../../net/schema/gen/gamesrv.ts';
import { fillThings } from '../../wallet/rewards/sampleRewards.ts';

const { UniPropTypeAct, UniPropTypeBox, UniPropTypeProperty, UniPropTypeThing } = UniPropType;
const prop = (Type: UniPropType, ID: number, Num = 1) => ({ Type, ID, Num });
const tickets = (count: number) => prop(UniPropTypeAct, UniPropActType.UniPropActTypeBingoTicket, count);
const prizes = [
  prop(UniPropTypeProperty, PropertyType.Gold, 25),
  prop(UniPropTypeProperty, PropertyType.Diamond, 2),
  prop(UniPropTypeThing, 301),
  prop(UniPropTypeProperty, PropertyType.Power, 10),
  prop(UniPropTypeBox, 2),
];
const prizeOf = (i: number) => prizes[i % prizes.length]!;

interface Shown {
  isNewbie?: boolean;
  opened?: readonly number[];
  draws?: number;
  held?: number;
}

/** Lets the development page know a bingo that is on. */
export function sampleBingo({ isNewbie = false, opened = [0, 1, 2, 3, 6, 9], draws = 12, held = 5 }: Shown = {}): void {
  fillThings();
  const { moduleManager, timeHolder } = services;
  const now = timeHolder.getTimeSec();
  const others = [
    [BingoTaskType.BingoTaskDailySign, 3, 3],
    [BingoTaskType.BingoTaskPowerCount, 74, 120],
    [BingoTaskType.BingoTaskTypeMergeProduce, 0, 1],
    [BingoTaskType.BingoTaskDiamondConsume, 10, 10],
    [BingoTaskType.BingoTaskTypePay, 0, 1],
  ] as const;
  const isDone = (id: number) => id === 6;
  const byId = (read: (task: (typeof others)[number]) => number) =>
    Object.fromEntries(others.map((task, i) => [i + 3, read(task)]));
  moduleManager.bingoModule.take(
    BingoGetStatusRsp.fromPartial({
      IsOpen: true,
      IsNewbie: isNewbie,
      Tickets: held,
      LevelNum: draws,
      LevelClaimed: [1],
      Config: { StartTimeTS: now - 9, EndTimeTS: now + 300_000, UnlockStar: 38 },
      LevelConfigs: [4, 8, 13, 19, 25].map((Num, i) => ({ Level: i + 1, Num, Reward: prizeOf(i) })),
      NeedRefresh: opened.length === 16,
      OpenedGrids: Object.fromEntries(opened.map((cell) => [cell, prizeOf(cell)])),
      RewardStatus: Array.from({ length: 10 }, (_, ID) => ({
        ID,
        Reward: prizeOf(ID + 1),
        Claimed: ID === 0 || opened.length === 16,
        Type: [0, 0, 0, 1, 2][ID % 5]!,
      })),
      TaskConfig: [
        ...['Stock the bingo stall', 'The grand finale'].map((Name, i) => ({
          ID: i + 1,
          Type: BingoTaskType.BingoTaskTypeOrder,
          Name,
          TaskStage: [{ ProgressLimit: 4, Rewards: [prizeOf(i)] }],
        })),
        ...others.map(([Type, , ProgressLimit], i) => ({
          ID: i + 3,
          Type,
          Name: 'Spend energy',
          TaskStage: [{ ProgressLimit, Rewards: [tickets(1 + (i % 3))] }],
        })),
      ],
      TaskOrders: [301, 603].map((Thing, i) => ({
        OrderId: i + 1,
        OrderChianId: i + 1,
        Rewards: [tickets(i + 1)],
        Duty: [{ Thing, Count: 2 }],
      })),
      MergeTask: { MergeLevel: 6 },
      TaskProgress: { 1: 1, 2: 2, ...byId(([, done]) => done) },
      TaskTotalProgress: { 1: 5, 2: 3, ...byId(([, , total]) => total) },
      TaskAlreadyGotReward: Object.fromEntries(others.map((_, i) => [i + 3, isDone(i + 3)])),
    }),
  );
  moduleManager.bingoModule.giftsPack = [
    { GainType: GoodsType.GoodsTypeAdvert, CountLeft: 1, Name: 'Free ticket of the day', Props: [tickets(1)] },
    { GainType: GoodsType.GoodsTypeDiamond, CountLeft: 3, Price: 15, Props: [tickets(1)] },
    { GainType: GoodsType.GoodsTypeDiamond, CountLeft: -1, Price: 60, Label: '75', Props: [tickets(5)] },
    {
      GainType: GoodsType.GoodsTypeRMB,
      GiftPackId: 2802,
      CountLeft: 2,
      Price: 6,
      Label: '12.5',
      Props: [tickets(12), ...prizes.slice(1, 4)],
    },
    { GainType: GoodsType.GoodsTypeRMB, GiftPackId: 2801, CountLeft: 0, Price: 1, Props: [tickets(3), prizes[1]!] },
  ].map((goods, ClaimID) => GoodsInfo.fromPartial({ ...goods, ClaimID }));
}
