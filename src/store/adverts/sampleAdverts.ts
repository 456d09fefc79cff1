import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { AdvertType, PropertyType } from '../../net/schema/enums.ts';
import { GetAdvertDataRsp } from '../../net/schema/gen/gamesrv.ts';
import { fillThings } from '../../wallet/rewards/sampleRewards.ts';

const Misc = { MergeAdvertDailyTotalTimes: -1, ReplaceDiamonds: 5 };

/** A day on which one kind is used up, one waits, and the others can be watched. */
export function fillAdverts(): void {
  fillThings();
  const { adManager, eventMgr, timeHolder } = services;
  adManager.initialize();
  const now = timeHolder.getTimeSec();
  const Data = [
    { Type: AdvertType.AdvertTypePower, Prop: { Type: PropertyType.Power, Num: 25 }, ClaimedTimes: 1 },
    { Type: AdvertType.AdvertTypeDailyBox, Thing: { ID: 1, Num: 1 } },
    { Type: AdvertType.AdvertTypeDailyDiamond, Prop: { Type: PropertyType.Diamond, Num: 5 }, ClaimedTimes: 3 },
    {
      Type: AdvertType.AdvertTypeDailyGold,
      Prop: { Type: PropertyType.Gold, Num: 25 },
      ClaimedTimes: 1,
      LastClaim: now,
      CoolDownSec: 600,
    },
    { Type: AdvertType.AdvertTypeCoolDown },
    { Type: AdvertType.AdvertTypeBubbleThing, ClaimedTimes: 2 },
    { Type: AdvertType.AdvertTypeUnlockThing },
    { Type: AdvertType.AdvertTypeLimitedSale },
    { Type: AdvertType.AdvertTypeShopSpecial, ClaimedTimes: 3 },
  ].map((item) => ({ LimitTimes: 3, ...item }));
  eventMgr.emit(EVT.CS_GET_ADVERT_DATA_RSP, GetAdvertDataRsp.fromPartial({ Misc, Data }));
}
