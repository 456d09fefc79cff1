import { services } from '../../core/services.ts';
import { ActTreasureLotteryTag, PropertyType, UniPropActType, UniPropType } from '../../net/schema/enums.ts';
import { ActTreasureScoreRewardConfig, GetActTreasureStatusRsp } from '../../net/schema/gen/gamesrv.ts';
import { fillThings, sampleRewards } from '../../wallet/rewards/sampleRewards.ts';

const STEPS = 12;
const POINTS = 20;
const gold = (Num: number) => ({ Type: UniPropType.UniPropTypeProperty, ID: PropertyType.Gold, Num });
const own = (ID: UniPropActType, Num: number) => ({ Type: UniPropType.UniPropTypeAct, ID, Num });

const prizes = (count: number) => sampleRewards.slice(0, count).map((Prop) => ({ Prop }));

/** Lets the development page know a treasure hunt that is on, with some steps climbed. */
export function sampleHunt(claimed: number): void {
  fillThings();
  const { dataManager, moduleManager, timeHolder } = services;
  dataManager.property.star = 40;
  const now = timeHolder.getTimeSec();
  const { actTreasureModule } = moduleManager;
  actTreasureModule.scoreRewardConfigs = Array.from({ length: STEPS }, (_, i) =>
    ActTreasureScoreRewardConfig.fromPartial({
      Score: (i + 1) * POINTS,
      TreasureIcon: 1 + (i % 3),
      Rewards: [i % 2 ? own(UniPropActType.UniPropActTypeTreasureLottery, 2) : gold(20 * (i + 1))],
    }),
  );
  const points = own(UniPropActType.UniPropActTypeTreasureOrderScore, 8);
  actTreasureModule.take(
    GetActTreasureStatusRsp.fromPartial({
      Open: true,
      UnlockStar: 28,
      StartTime: now - 9,
      EndTime: now + 300_000,
      MyScore: claimed * POINTS + 12,
      MyLottery: 5,
      MyOrderCoin: 9,
      LotteryDiamond: 10,
      LotteryCfg: [
        { Tag: ActTreasureLotteryTag.ActTreasureLotteryTagNone, Probability: 8000, Items: prizes(9) },
        { Tag: ActTreasureLotteryTag.ActTreasureLotteryTagRare, Probability: 1750, Items: prizes(4) },
        { Tag: ActTreasureLotteryTag.ActTreasureLotteryTagBest, Probability: 250, Items: prizes(2) },
      ],
      ScoreProgress: Array.from({ length: claimed }, (_, i) => i),
      Orders: [[301], [302, 601], [303], [602, 304]].map((kinds, i) => ({
        OrderId: i + 1,
        OrderChianId: i + 1,
        CostOrderCoin: 3 * i,
        Rewards: [points, gold(15)],
        Duty: kinds.map((Thing) => ({ Thing, Count: 1 + (i % 3) })),
      })),
    }),
  );
}
