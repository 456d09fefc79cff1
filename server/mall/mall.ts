import { CMD } from '../../src/net/schema/CMD.ts';
import {
  AdvertType,
  DailyGoodsType,
  LimitedSaleRefreshType,
  MONEY_TYPE,
  PropertyType,
} from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import { advertsLeft } from '../adverts/claims.ts';
import { useRight } from '../adverts/rights.ts';
import type { Call } from '../Call.ts';
import { dailyGifts, SUPPLY_REFRESH_COST, supplyPlaces, VALUABLES_A_DAY, valuables } from '../content/store/mall.ts';
import { DAY, nextMidnight, startOfDay, toSeconds } from '../days.ts';
import { Refusal } from '../Refusal.ts';
import type { ServerFeature } from '../ServerFeature.ts';
import { payThings } from '../wallet/payThings.ts';
import { change, totals } from '../wallet/wallet.ts';
import { currentBanners, firstPurchases, type Runs } from './packs.ts';
import { currentSupply, drawSupply, type Supply } from './supply.ts';

interface MallState {
  mall: {
    /** the day whose gift was taken, by its beginning */
    giftTaken: number;
    supply: Supply;
    /** how many of each valuable were bought on a day */
    valuables: { day: number; bought: Record<number, number> };
    banners: Runs;
  };
}

const soldOut = () => new Refusal(errcode.ERR_GOODS_INFO_NOT_FOUND);

function give(call: Call, things: number[]) {
  payThings(call, things);
  return { ChangedItems: totals(call.account) };
}

const giftOf = (now: number) => dailyGifts[new Date(now).getDay()]!;

function supplyInfo(call: Call) {
  const { since, items } = currentSupply(call);
  return {
    LastRefreshTime: toSeconds(since),
    ADRefreshTimes: advertsLeft(call, AdvertType.AdvertTypeLimitedSale),
    LimitedSaleItems: items.map(({ id, bought, price, type, thing }) => ({
      ConfigID: id,
      Bought: bought,
      Price: price,
      Type: type,
      ThingID: thing,
    })),
  };
}

/** The tools of the day, with how often each was bought. */
function todaysValuables({ account, now }: Call) {
  const today = startOfDay(now);
  if (account.mall.valuables.day !== today) account.mall.valuables = { day: today, bought: {} };
  const { bought } = account.mall.valuables;
  const first = Math.round(today / DAY) * VALUABLES_A_DAY;
  return Array.from({ length: VALUABLES_A_DAY }, (_, i) => {
    const valuable = valuables[(first + i) % valuables.length]!;
    return { ...valuable, bought: bought[valuable.id] ?? 0 };
  });
}

export const mall: ServerFeature<MallState> = {
  newState: () => ({
    mall: { giftTaken: 0, supply: { since: 0, items: [] }, valuables: { day: 0, bought: {} }, banners: {} },
  }),
  rules: {
    [CMD.CMD_GET_USER_SHOP_COIN_STATUS_REQ]: ({ account }) => ({ FirstBuy: firstPurchases(account) }),

    [CMD.CMD_GET_BANNER_GIFT_REQ]: ({ account, now }) => ({
      Items: currentBanners(account, now).map(({ id, since, until, left }) => ({
        ID: id,
        GiftPackID: id,
        CountLeft: left,
        StartTimeTS: toSeconds(since),
        EndTimeTS: toSeconds(until),
      })),
    }),

    [CMD.CMD_GET_DAILY_GOODS_REQ]: ({ account, now }) => ({
      LastRefreshTime: toSeconds(nextMidnight(now)), // the name is old: it means the next one
      Items: [
        {
          ConfigID: 1,
          ThingID: giftOf(now),
          GainType: DailyGoodsType.DailyGoodsTypeFree,
          CountLeft: account.mall.giftTaken === startOfDay(now) ? 0 : 1,
        },
      ],
    }),
    [CMD.CMD_BUY_DAILY_GOODS_REQ](call, { ConfigID }) {
      const { account, now } = call;
      if (ConfigID !== 1 || account.mall.giftTaken === startOfDay(now)) throw soldOut();
      account.mall.giftTaken = startOfDay(now);
      return give(call, [giftOf(now)]);
    },

    [CMD.CMD_GET_LIMITED_SALE_REQ]: supplyInfo,
    [CMD.CMD_REFRESH_LIMITED_SALE_REQ](call, { Type }) {
      const { account, now, random } = call;
      if (Type === LimitedSaleRefreshType.LimitedSaleRefreshTypeAD) useRight(account, AdvertType.AdvertTypeLimitedSale);
      else change(account, PropertyType.Diamond, -SUPPLY_REFRESH_COST);
      account.mall.supply = drawSupply(account, now, random);
      return { Info: supplyInfo(call), ChangedItems: totals(account) };
    },
    [CMD.CMD_BUY_LIMITED_SALE_REQ](call, { Things }) {
      const { items } = currentSupply(call);
      for (const thing of Things) {
        const item = items.find((item) => item.thing === thing);
        if (!item || item.bought >= supplyPlaces.find(({ id }) => id === item.id)!.count) throw soldOut();
        const isDiamond = item.type === MONEY_TYPE.MONEY_TYPE_DIAMOND;
        change(call.account, isDiamond ? PropertyType.Diamond : PropertyType.Gold, -item.price);
        item.bought++;
      }
      return give(call, Things);
    },

    [CMD.CMD_GET_MALL_VALUABLES_REQ]: (call) => ({
      ValuablesItems: todaysValuables(call).map(({ id, thing, price, bought }) => ({
        ConfigID: id,
        ThingID: thing,
        Price: price,
        Count: bought,
      })),
    }),
    [CMD.CMD_BUY_MALL_VALUABLES_REQ](call, { ThingIDs }) {
      const { mall } = call.account;
      for (const thing of ThingIDs) {
        const valuable = todaysValuables(call).find((valuable) => valuable.thing === thing);
        if (!valuable || valuable.bought >= valuable.count) throw soldOut();
        change(call.account, PropertyType.Diamond, -valuable.price);
        mall.valuables.bought[valuable.id] = valuable.bought + 1;
      }
      return give(call, ThingIDs);
    },
  },
};
