import { CMD } from '../../src/net/schema/CMD.ts';
import { AdvertType, PropertyType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import { opensAt } from '../content/opensAt.ts';
import { currency, thing } from '../content/rewards.ts';
import { AdvertCollectionLevel } from '../content/store/AdvertCollectionLevel.ts';
import { floatingGift } from '../content/store/adverts.ts';
import { nextMidnight } from '../days.ts';
import { Refusal } from '../Refusal.ts';
import type { ServerFeature } from '../ServerFeature.ts';
import { hasMonthCard } from '../vip/terms.ts';
import { pay } from '../wallet/pay.ts';
import { amount, totals } from '../wallet/wallet.ts';
import { type AdvertDay, advertData, advertsFor, claim, countToday, newDay, today } from './claims.ts';
import { giveRight, useRight } from './rights.ts';

interface AdvertState {
  advertDay: AdvertDay;
  /** how many claimed adverts still have to bring what they were watched for, by `AdvertType` */
  advertRights: Record<number, number>;
}

/** The collection doesn't list those that are offered in one place alone. */
const OWN_PLACE = new Set([
  AdvertType.AdvertTypeFloatGift,
  AdvertType.AdvertTypeBingoShop,
  AdvertType.AdvertTypeCardBoxShop,
]);

export const adverts: ServerFeature<AdvertState> = {
  newState: () => ({ advertDay: newDay(0), advertRights: {} }),
  rules: {
    [CMD.CMD_GET_ADVERT_DATA_REQ]: ({ account, now }) => advertData(account, now),

    [CMD.CMD_CLAIM_ADVERT_AWARDS_REQ](call, request) {
      const { account, now } = call;
      const type: AdvertType = request.Types[0] ?? AdvertType.AdvertTypeNone;
      const { Prop, Props = [], Thing } = claim(call, type, request);
      if (!Prop && !Thing && !Props.length) giveRight(account, type);
      if (Prop) pay(account, [currency(Prop.Type, Prop.Num)]);
      if (Thing) pay(account, [thing(Thing.ID, Thing.Num)]);
      const boxes = pay(account, Props);
      return {
        ...boxes,
        CurProperty: totals(account),
        RewardsProperty: Prop ? [Prop] : [],
        RewardsThings: Thing ? [Thing.ID] : [],
        ...advertData(account, now),
      };
    },

    // why a video didn't load; the event log knows enough
    [CMD.CMD_ERROR_REPORT_REQ]: () => ({}),

    [CMD.CMD_GET_ADVERT_COLLECTION_INFO_REQ]({ account, now }) {
      const day = today(account, now);
      return {
        IsOpen: amount(account, PropertyType.Star) >= opensAt.advertCollection,
        UnlockStar: opensAt.advertCollection,
        LeftSec: Math.ceil((nextMidnight(now) - now) / 1000),
        Count: countToday(day),
        Claimed: day.steps,
        Sort: advertsFor(account).flatMap(({ type }) => (OWN_PLACE.has(type) ? [] : type)),
      };
    },

    [CMD.CMD_CLAIM_ADVERT_COLLECTION_REWARD_REQ]({ account, now }, { Level }) {
      const day = today(account, now);
      const step = AdvertCollectionLevel.find((row) => row.Level === Level);
      if (!step || countToday(day) < step.Count!) throw new Refusal(errcode.ERR_ADVERT_OUT_OF_LIMLIT);
      const { ID = 0, Num = 0 } = step.Reward!;
      // a client that missed the reply asks again, and learns of the same reward
      if (!day.steps.includes(Level)) pay(account, [currency(ID, Num)]);
      day.steps = [...new Set([...day.steps, Level])];
      return { RewardProperty: [{ Type: ID, Num }], CurProperty: totals(account) };
    },

    [CMD.CMD_GET_FLOAT_GIFT_INFO_REQ]: ({ account, now }) => ({
      UnlockStar: opensAt.floatingGift,
      ClaimedTImes: today(account, now).floatingGifts,
      DisplaySec: floatingGift.displaySeconds,
      PullInterval: floatingGift.awaySeconds,
      Config: {
        IsMothlyVIP: hasMonthCard(account, now) ? 1 : 0,
        MaxCount: floatingGift.times,
        Rewards: floatingGift.rewards,
        VIPRewards: floatingGift.monthCardRewards,
      },
    }),

    [CMD.CMD_CLAIM_FLOAT_GIFT_REWARD_REQ]({ account, now }) {
      useRight(account, AdvertType.AdvertTypeFloatGift);
      today(account, now).floatingGifts++;
      const rewards = hasMonthCard(account, now) ? floatingGift.monthCardRewards : floatingGift.rewards;
      pay(account, rewards);
      return {
        RewardProperty: rewards.map(({ ID, Num }) => ({ Type: ID!, Num: Num! })),
        CurProperty: totals(account),
      };
    },
  },
};
