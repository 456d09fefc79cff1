/*
 * Shows the player's bottle and pays out what he has bought of it. Points grow with the power
 * spent since the bottle was set out; a delivered purchase fixes them in due, and a claim turns
 * due into power and starts the next bottle.
 */
import { CMD } from '../../src/net/schema/CMD.ts';
import { PropertyType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import { bottlePack, bottleTerms } from '../content/activities/welfare.ts';
import { opensAt } from '../content/opensAt.ts';
import { currency } from '../content/rewards.ts';
import { Refusal } from '../Refusal.ts';
import type { ServerFeature } from '../ServerFeature.ts';
import { pay } from '../wallet/pay.ts';
import { growPower } from '../wallet/wallet.ts';
import { type BottleState, bottleOf, newBottle, pointsOf } from './points.ts';

export const bottle: ServerFeature<BottleState> = {
  // An end of 0 has long passed, so the first look with enough stars sets out a real bottle.
  newState: () => ({ bottle: { end: 0, spentBefore: 0, due: 0 } }),
  rules: {
    [CMD.CMD_MAGIC_BOTTLE_GET_STATUS_REQ]({ account, now }) {
      const UnlockStar = opensAt.wishingBottle;
      const own = bottleOf(account, now);
      // With too few stars the reply shows when a bottle begun now would end, but nothing is
      // stored. Ends are kept in milliseconds and sent in seconds.
      if (!own) return { UnlockStar, EndTimeTS: newBottle(account, now).end / 1000 };
      return {
        UnlockStar,
        IsOpen: true,
        EndTimeTS: own.end / 1000,
        GiftPackID: bottlePack.id,
        gear: 1,
        CurrPoints: pointsOf(account),
        PointsArr: bottleTerms.points,
        HasReward: own.due > 0,
      };
    },

    // The next bottle comes by itself, so nothing changes when a player has looked at this one.
    [CMD.CMD_MAGIC_BOTTLE_REPORT_CLOSE_REQ]: () => ({ Changed: false }),

    [CMD.CMD_MAGIC_BOTTLE_CLAIM_REWARD_REQ]({ account, now }) {
      const { due } = account.bottle;
      if (!due) throw new Refusal(errcode.ERR_REWARD_ALREADY_CLAIMED);
      // Resets due before paying, so a second claim is refused.
      account.bottle = newBottle(account, now);
      growPower(account, now);
      return pay(account, [currency(PropertyType.Power, due)]);
    },
  },
};
