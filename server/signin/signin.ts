import { CMD } from '../../src/net/schema/CMD.ts';
import { AdvertType, PropertyType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { Account } from '../Account.ts';
import { useRight } from '../adverts/rights.ts';
import { signInDays } from '../content/activities/welfare.ts';
import { opensAt } from '../content/opensAt.ts';
import { midnightAfter, startOfDay, toSeconds } from '../days.ts';
import { Refusal } from '../Refusal.ts';
import type { ServerFeature } from '../ServerFeature.ts';
import { payThings } from '../wallet/payThings.ts';
import { amount, change, growPower, totals } from '../wallet/wallet.ts';

/** A round has room for three days on which one forgot. */
const ROUND = signInDays.length + 3;

interface SignInState {
  /** times in milliseconds since 1970, 0 for never */
  signIn: { end: number; progress: number; adProgress: number; last: number };
}

/** The round that runs for the player; none before he has the stars for it. */
function roundOf(account: Account, now: number) {
  if (amount(account, PropertyType.Star) < opensAt.signIn) return null;
  if (account.signIn.end <= now)
    account.signIn = { ...account.signIn, end: midnightAfter(now, ROUND), progress: 0, adProgress: 0 };
  return account.signIn;
}

export const signin: ServerFeature<SignInState> = {
  newState: () => ({ signIn: { end: 0, progress: 0, adProgress: 0, last: 0 } }),
  rules: {
    [CMD.CMD_CHECK_SIGNIN_REWARD_INFO_REQ]({ account, now }) {
      const round = roundOf(account, now);
      if (!round) return { UnlockStar: opensAt.signIn };
      return {
        UnlockStar: opensAt.signIn,
        SignInReward: signInDays.map((reward, i) => ({ ID: i + 1, Day: i + 1, ...reward })),
        EndTime: toSeconds(round.end),
        LastGetSignInRewardTime: toSeconds(round.last),
        Progress: round.progress,
        ADProgress: round.adProgress,
        Signed_In: startOfDay(round.last) === startOfDay(now),
      };
    },

    [CMD.CMD_GET_SIGNIN_REWARD_V2_REQ](call, { Progress, IsAD }) {
      const { account, now } = call;
      const round = roundOf(account, now);
      if (!round) throw new Refusal(errcode.ERR_STAR_COUNT_NOT_ENOUGH);
      const hasSigned = startOfDay(round.last) === startOfDay(now);
      const due = IsAD ? round.adProgress + 1 : round.progress + 1;
      const isDue = IsAD ? hasSigned && due <= round.progress : !hasSigned && due <= signInDays.length;
      if (!isDue || Progress !== due) throw new Refusal(errcode.ERR_SIGNIN_SAME_DAY);

      if (IsAD) {
        useRight(account, AdvertType.AdvertTypeSignInReward);
        round.adProgress = due;
      } else {
        round.progress = due;
        round.last = now;
      }
      const { PropertyRewards = [], ItemRewards = [] } = signInDays[due - 1]!;
      growPower(account, now);
      for (const { Type, Num } of PropertyRewards) change(account, Type, Num);
      payThings(
        call,
        ItemRewards.flatMap(({ ID, Num }) => Array<number>(Num).fill(ID)),
      );
      return {
        LastGetSignInRewardTime: toSeconds(round.last),
        Progress: round.progress,
        ADProgress: round.adProgress,
        PropertyRewards,
        ItemRewards,
        CurProperty: totals(account),
      };
    },
  },
};
