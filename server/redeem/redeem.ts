import { CMD } from '../../src/net/schema/CMD.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import { currency, thing } from '../content/rewards.ts';
import { redeemCodes } from '../content/social/redeemCodes.ts';
import { Refusal } from '../Refusal.ts';
import type { ServerFeature } from '../ServerFeature.ts';
import { pay } from '../wallet/pay.ts';
import { totals } from '../wallet/wallet.ts';

interface RedeemState {
  /** the gift codes that the player has used */
  redeemed: string[];
}

export const redeem: ServerFeature<RedeemState> = {
  newState: () => ({ redeemed: [] }),
  rules: {
    [CMD.CMD_CLAIM_REDEEM_CODE_REQ]({ account, now }, { Code }) {
      const code = Code.trim().toUpperCase();
      const found = redeemCodes.find((row) => row.code === code);
      if (!found) throw new Refusal(errcode.ERR_REDEEM_CODE_INVALID);
      const { currencies = [], things = [], ends = Number.POSITIVE_INFINITY, left } = found;
      if (account.redeemed.includes(code)) throw new Refusal(errcode.ERR_REDEEM_CODE_CLAIMED);
      if (ends <= now) throw new Refusal(errcode.ERR_REDEEM_CODE_EXPIRED);
      if (left === 0) throw new Refusal(errcode.ERR_REDEEM_CODE_RUN_OUT);
      account.redeemed.push(code);
      pay(account, [
        ...currencies.map(({ Type, Num }) => currency(Type, Num)),
        ...things.map(({ ID, Num }) => thing(ID, Num)),
      ]);
      return { AddThings: things, RewardProperty: currencies, CurProperty: totals(account) };
    },
  },
};
