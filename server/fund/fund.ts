import { CMD } from '../../src/net/schema/CMD.ts';
import { PropertyType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { Account } from '../Account.ts';
import { fundLevels, fundPack } from '../content/activities/welfare.ts';
import { opensAt } from '../content/opensAt.ts';
import type { Delivery } from '../purchases/deliveries.ts';
import { Refusal } from '../Refusal.ts';
import type { ServerFeature } from '../ServerFeature.ts';
import { pay } from '../wallet/pay.ts';
import { amount } from '../wallet/wallet.ts';

interface FundState {
  fund: { isBought: boolean; claimed: number[] };
}

const stars = (account: Account) => amount(account, PropertyType.Star);
const infoOf = ({ fund }: Account) => ({
  FinishOpen: fund.isBought,
  GiftPackId: fundPack.id,
  Levels: fund.claimed,
  Active: fund.isBought,
});

export const fund: ServerFeature<FundState> = {
  newState: () => ({ fund: { isBought: false, claimed: [] } }),
  rules: {
    [CMD.CMD_GROW_FUND_INFO_REQ]: ({ account }) => ({
      UnlockStar: opensAt.growthFund,
      ...(stars(account) >= opensAt.growthFund && { Info: infoOf(account) }),
    }),

    [CMD.CMD_GROW_FUND_REWARD_REQ]({ account }, { Level }) {
      const { isBought, claimed } = account.fund;
      const due = fundLevels.flatMap(([star], i) =>
        stars(account) >= star && !claimed.includes(i + 1) && (!Level || Level === i + 1) ? [i + 1] : [],
      );
      if (!isBought || !due.length) throw new Refusal(errcode.ERR_REWARD_ALREADY_CLAIMED);
      claimed.push(...due);
      const paid = pay(
        account,
        due.flatMap((level) => fundLevels[level - 1]![1]),
      );
      return { ...paid, Info: infoOf(account) };
    },
  },
};

/** The fund itself holds nothing: its levels pay. */
export const fundDeliveries: Record<number, Delivery> = {
  [fundPack.id]: {
    isOffered: (account) => stars(account) >= opensAt.growthFund && !account.fund.isBought,
    deliver(account) {
      account.fund.isBought = true;
      return [];
    },
  },
};
