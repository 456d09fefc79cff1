import { CMD } from '../../src/net/schema/CMD.ts';
import { PropertyType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { Account } from '../Account.ts';
import { type Card, cardPacks, monthCard, weekCard } from '../content/store/vip.ts';
import { toSeconds } from '../days.ts';
import { Refusal } from '../Refusal.ts';
import type { ServerFeature } from '../ServerFeature.ts';
import { change, growPower, totals } from '../wallet/wallet.ts';
import { isAwardDue, noteAward, termOf, type VipState } from './terms.ts';

const statusOf = (account: Account, card: Card, now: number) => ({
  EndTime: toSeconds(termOf(account, card).end),
  CanGetReward: isAwardDue(account, card, now),
});
const configOf = ({ id, price, diamond = 0, daily, powerLimit }: Card) => ({
  ID: id,
  Price: price,
  DailyReward: daily,
  ExEquityParam: powerLimit,
  PaidReward: [{ Type: PropertyType.Diamond, Num: diamond }],
});

export const vip: ServerFeature<VipState> = {
  newState: () => ({ cards: {} }),
  rules: {
    [CMD.CMD_GET_USER_VIP_INFO_REQ]: ({ account, now }) => ({
      UserVIPWeekStatus: statusOf(account, weekCard, now),
      VIPWeekInfo: configOf(weekCard),
      UserVIPMonthStatus: statusOf(account, monthCard, now),
      VIPmonthInfo: configOf(monthCard),
    }),

    [CMD.CMD_GET_VIP_REWARD_REQ]({ account, now }, { VIPId }) {
      const card = cardPacks.find(({ id }) => id === VIPId);
      if (!card || termOf(account, card).end <= now) throw new Refusal(errcode.ERR_VIP_EXPIRE);
      if (!isAwardDue(account, card, now)) throw new Refusal(errcode.ERR_VIP_REWARD_CAN_NOT_GET);
      growPower(account, now);
      noteAward(account, card, now);
      for (const { Type, Num } of card.daily) change(account, Type, Num);
      return { DailyReward: card.daily, CurProperty: totals(account) };
    },
  },
};
