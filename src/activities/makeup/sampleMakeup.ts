/*
 * Feeds the makeup module a made-up status reply through its take method, so the board can be seen
 * without asking the server. The wallet is filled first, then a reply is built around the current
 * time and the pass level, payment and topic passed in.
 */
import { services } from '../../core/services.ts';
import { PropertyType, UniPropType } from '../../net/schema/enums.ts';
import { GetActMakeupStatusRsp } from '../../net/schema/gen/gamesrv.ts';
import { fillThings } from '../../wallet/rewards/sampleRewards.ts';

const currency = (ID: PropertyType, Num: number) => ({ Type: UniPropType.UniPropTypeProperty, ID, Num });

/** Lets the development page know a makeup board that is on, at a level of its pass. */
export function sampleMakeup(PassLevel: number, PassIsPaid1 = false, Topic = 1): void {
  fillThings();
  const { dataManager, moduleManager, timeHolder } = services;
  // Above the UnlockStar of 26 set below.
  dataManager.property.star = 40;
  const now = timeHolder.getTimeSec();
  const best = { Type: UniPropType.UniPropTypeThing, ID: 602, Num: 1 };
  // Marks the levels from 0 up to PassLevel - 3 as claimed: PassLevel 5 gives 0, 1 and 2, which
  // leaves some reached levels open. Math.max keeps the length from going negative at levels 0 and
  // 1.
  const claimed = Object.fromEntries(Array.from({ length: Math.max(0, PassLevel - 2) }, (_, level) => [level, true]));
  moduleManager.actMakeupBoardModule.take(
    GetActMakeupStatusRsp.fromPartial({
      Config: {
        BoardID: 2,
        UnlockStar: 26,
        StartTimeTS: now - 9,
        EndTimeTS: now + 300_000,
        TurboDiamonds: 15,
        GiftPackID1: 35001,
        GiftPackID2: 35002,
        ExtraScore: 50,
        ExtraMaxTimes: 10,
        ExtraReward1: 1000,
        ExtraReward2: 2000,
      },
      PassLevels: Array.from({ length: 20 }, (_, Level) => ({
        Level,
        Score: 20 + 3 * Level,
        IsBigPrize: Level % 5 === 4,
        FreeRewards: [currency(PropertyType.Gold, 20 + Level)],
        Paid1Rewards: [currency(PropertyType.Diamond, 10)],
        Paid2Rewards: [Level === 19 ? { Type: UniPropType.UniPropDressSuit, ID: 9, Num: 1 } : best],
      })),
      IsOpen: true,
      Topic,
      PassLevel,
      PassScore: 12,
      PassMaxScore: 50,
      PassIsPaid1,
      ExtraBig1: best,
      ExtraBig2: best,
      Paid1Extra: [best],
      Paid2Extra: [best],
      ExtraDisp: [30, 30, 20, 15, 5].map((Percentage) => ({ Prop: currency(PropertyType.Gold, 40), Percentage })),
      FreeClaimed: claimed,
      Paid1Claimed: PassIsPaid1 ? claimed : {},
    }),
  );
}
