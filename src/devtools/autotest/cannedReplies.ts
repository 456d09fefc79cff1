/*
 * Gives a NetworkMocker the answers that a new player's client gets on the first day, from the
 * user's data to the shop, the tutorial and the first build. Each body is wrapped with a Head of
 * Code 0 and registered either for a single request or for all requests of its command. The bodies
 * are built when a request arrives, not at registration, and their times are counted from `start`.
 * Once a command's single answers are used up and it has no lasting one, a further request only
 * prints a warning.
 */
import { CMD } from '../../net/schema/CMD.ts';
import {
  AdvertType,
  GiftPackStatus,
  PropertyType,
  ThingManualUnlockStatus,
  UniPropType,
} from '../../net/schema/enums.ts';
import type { DeepPartial, ReplyTo, Requests } from '../../net/schema/messages.ts';
import { money, newcomer } from './firstDay.ts';
import type { NetworkMocker } from './NetworkMocker.ts';
import { shelves } from './shelves.ts';

const DAY = 86_400;
/**
 * In seconds, 31.25 days.
 */
const MONTH = 2_700_000;
/**
 * Head is left out because `ok` adds it. The rest may be partial, since the mocker fills in the
 * missing fields where it knows the message's config.
 */
type Body<C extends keyof Requests> = DeepPartial<Omit<ReplyTo<C>, 'Head'>>;

/**
 * Flattens kinds grouped by status into one list: { Unlocked: [22, 21] } becomes two entries, for
 * 22 and for 21, both with the status Unlocked.
 */
const manual = (things: Partial<Record<keyof typeof ThingManualUnlockStatus, readonly number[]>>) =>
  Object.entries(things).flatMap(([status, kinds]) =>
    kinds.map((ThingID) => ({
      ThingID,
      Status: ThingManualUnlockStatus[status as keyof typeof ThingManualUnlockStatus],
    })),
  );

/** What the scripted player hears of his first day. @param start in seconds, from which all times count */
export function registerReplies(network: NetworkMocker, start: number): void {
  // The cast lets one helper fit the reply type of every command, so the fields are checked only
  // through Body, in `once` and `always`.
  const ok = (body: object) => ({ Head: { Code: 0 }, ...body }) as DeepPartial<never>;
  // Used up by one request. Registering the same command again queues another answer behind it.
  const once = <C extends keyof Requests>(command: C, body: () => Body<C>) =>
    network.onceCMD(command, () => ok(body() as object));
  const always = <C extends keyof Requests>(command: C, body: () => Body<C>) =>
    network.onCMD(command, () => ok(body() as object));
  // Leaves a reply with just its Head.
  const nothing = () => ({});

  once(CMD.CMD_GET_USERINFO_REQ, () => ({ UserInfo: newcomer(), IsDayFirstLogin: true }));
  always(CMD.CMD_GET_USER_VIP_INFO_REQ, () => ({
    UserVIPWeekStatus: { EndTime: -1 },
    UserVIPMonthStatus: { EndTime: -1 },
    VIPWeekInfo: {
      ID: 4001,
      Price: 1,
      ExEquityParam: 30,
      PaidReward: money({ Diamond: 60 }),
      DailyReward: money({ Power: 100 }),
    },
    VIPmonthInfo: {
      ID: 4002,
      Price: 1,
      PaidReward: money({ Diamond: 300 }),
      DailyReward: money({ Diamond: 50, Max: 6 }),
    },
  }));
  once(CMD.CMD_GET_THING_MANUAL_REQ, () => ({
    ThingList: manual({ Unlocked: [22, 21], Show: [133, 36, 31, 151, 33, 23, 32, 153, 172] }),
  }));
  once(CMD.CMD_GET_ADVERT_DATA_REQ, () => ({
    Data: adverts,
    Misc: {
      MergeAdvertDailyTotalTimes: 5,
      BubbleValueCeiling: 50,
      UnlockValueCeiling: 50,
      CoolDownCeiling: 18_000,
    },
  }));
  once(CMD.CMD_GET_USER_INVITE_STATUS_REQ, nothing);
  // The push goes out while the reply is still being built, and the mocker schedules the reply
  // only after that. So the game hears of the shown things before it gets the banner's items,
  // whose packs are 1001 to 1003.
  once(CMD.CMD_GET_BANNER_GIFT_REQ, () => {
    const ThingList = manual({ Show: [902, 906, 94, 908, 152] });
    network.dispatch(CMD.CMD_THING_MANUAL_UPDATE_NOTIFY, { ThingList });
    const time = { StartTimeTS: start, EndTimeTS: start + MONTH };
    return { Items: [1, 2, 3].map((ID) => ({ ID, GiftPackID: 1000 + ID, ...time, CountLeft: 2 })) };
  });
  once(CMD.CMD_GET_MALL_VALUABLES_REQ, () => ({
    ValuablesItems: [
      { ConfigID: 1004, ThingID: 903, Price: 10 },
      { ConfigID: 1005, ThingID: 911, Price: 20 },
      { ConfigID: 1006, ThingID: 94, Price: 20 },
      { ConfigID: 1008, ThingID: 903, Price: 20 },
    ],
  }));
  once(CMD.CMD_GET_PROMOTION_STATUS_REQ, () => ({
    PromotionList: [{ PromotionId: 1003, Open: true, StartTime: start, EndTime: start + MONTH }],
  }));
  once(CMD.CMD_GET_CACHED_THINGS_REQ, nothing);
  always(CMD.CMD_GET_PASS_INFO_REQ, nothing);
  once(CMD.CMD_GET_MAIL_LIST_REQ, nothing);
  // The position in the list gives the day: the first entry is day 1 and the seventh day 7, which
  // matches the end time of seven days after the start.
  once(CMD.CMD_CHECK_SIGNIN_REWARD_INFO_REQ, () => ({
    SignInReward: [
      money({ Power: 100 }),
      money({ Gold: 500 }),
      money({ Diamond: 30, Power: 100 }),
      money({ Gold: 1000 }),
      money({ Diamond: 30 }),
      money({ Gold: 1500 }),
      money({ Diamond: 100, Power: 150, Gold: 2000 }),
    ].map((PropertyRewards, i) => ({ ID: 1, Day: i + 1, PropertyRewards })),
    StartTime: start,
    EndTime: start + 7 * DAY,
  }));
  once(CMD.CMD_GET_USER_SHOP_COIN_STATUS_REQ, () => ({
    FirstBuy: Object.fromEntries(firstBuys.map((goods) => [goods, true])),
  }));
  // A pack of type DAILY gets a status and runs out one day after the start, the others get a Gear
  // instead. So 3004 expires at start + 86,400, while 3111, of type 4, never gets an Expire.
  once(CMD.CMD_GET_USER_GIFT_PACK_REQ, () => ({
    GiftPackInfo: packs.map(([GiftPackId, GiftType, Price]) => ({
      GiftPackId,
      GiftType,
      GiftPackConfig: { ID: GiftPackId, Price },
      ...(GiftType === DAILY ? { Status: GiftPackStatus.Activated, Expire: start + DAY } : { Gear: 1 }),
    })),
  }));
  once(CMD.CMD_CHECK_NEW_CHAPTER_REWARD_STATUS_REQ, nothing);
  once(CMD.CMD_CHECK_SKIN_COLLECTION_REWARD_STATUS_REQ, nothing);
  once(CMD.CMD_GET_USER_TAG_REQ, () => ({ Tag: 30_001 }));
  once(CMD.CMD_GET_GOODS_INFO_REQ, () => ({ Goods: shelves(start) }));
  once(CMD.CMD_GET_ADVERT_COLLECTION_INFO_REQ, () => ({ UnlockStar: 2 }));
  once(CMD.CMD_GET_GAME_CLUB_INFO_REQ, nothing);
  once(CMD.CMD_GET_FLOAT_GIFT_INFO_REQ, () => ({
    UnlockStar: 4,
    DisplaySec: 120,
    PullInterval: 200,
    Config: { MaxCount: 2, Rewards: [{ Type: UniPropType.UniPropTypeProperty, ID: 5, Num: 20 }] },
  }));
  once(CMD.CMD_TASK_DO, nothing);
  once(CMD.CMD_GET_JIGSAW_INFO_REQ, nothing);
  once(CMD.CMD_SUBMIT_ORDER_REQ, nothing);
  // The second of two single answers to this command: the first two requests are answered, and a
  // third would only bring the warning.
  once(CMD.CMD_TASK_DO, nothing);
  once(CMD.CMD_GET_STAR_REWARD_REQ, () => ({ Reward: [{ Id: 151 }, { Id: 26 }, { Id: 530 }], CurStarStage: 1 }));
  always(CMD.CMD_GET_RECOVERY_POWER_REQ, () => ({ CurrentPower: 99, Countdown: 120 }));
  always(CMD.CMD_USER_GUIDES_COMPLETED_REQ, nothing);
  once(CMD.CMD_GET_SIGNIN_REWARD_REQ, nothing);
  // without it the first build would never end, and the board never come
  const star = { Type: UniPropType.UniPropTypeProperty, ID: PropertyType.Star, Num: 1 };
  // The answer is the same for each build, so CurrProps says one star however many builds are
  // done.
  always(CMD.CMD_DO_ESTATE_TASK_REQ, () => ({
    Success: true,
    UnlockStageId: 1,
    ChapterId: 1,
    RewardProps: [star],
    CurrProps: [star],
  }));
}

/**
 * Declared below the function that uses it, which works because the bodies run only after the
 * module has loaded. The same holds for firstBuys, DAILY and packs. Prop takes a single item,
 * hence the first element of what money() returns.
 */
const adverts: Body<CMD.CMD_GET_ADVERT_DATA_REQ>['Data'] = [
  { Type: AdvertType.AdvertTypeDailyDiamond, LimitTimes: 2, Thing: { ID: 552, Num: 1 } },
  { Type: AdvertType.AdvertTypeFloatGift, LimitTimes: 99 },
  { Type: AdvertType.AdvertTypePower, LimitTimes: 5, Prop: money({ Power: 50 })[0]!, CoolDownSec: 10 },
  { Type: AdvertType.AdvertTypeBubbleThing, LimitTimes: 2 },
  { Type: AdvertType.AdvertTypeLimitedSale, LimitTimes: 5, CoolDownSec: 10 },
  { Type: AdvertType.AdvertTypeDailyBox, LimitTimes: 1, Thing: { ID: 530, Num: 1 } },
  { Type: AdvertType.AdvertTypeDailyGold, LimitTimes: 1, Prop: money({ Gold: 300 })[0]! },
  { Type: AdvertType.AdvertTypeSignInReward, LimitTimes: 1 },
  { Type: AdvertType.AdvertTypeCoolDown, LimitTimes: 1 },
  { Type: AdvertType.AdvertTypeUnlockThing, LimitTimes: 3 },
];

const firstBuys = [2002, 2003, 2004, 2005, 2006, 2101, 2102, 2103, 2104, 2105, 2106, 2201, 2202, 2203];

const DAILY = 3;
/** each with its type and its price */
const packs = [
  [3004, DAILY, 12],
  [3111, 4, 1],
  [3121, 5, 1],
  [3131, 6, 1],
  [3001, 2, 1],
  [3003, DAILY, 6],
  [3002, DAILY, 3],
] as const;
