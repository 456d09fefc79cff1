import { CMD } from '../../src/net/schema/CMD.ts';
import { PropertyType } from '../../src/net/schema/enums.ts';
import type { Account } from '../Account.ts';
import type { Call } from '../Call.ts';
import { bottlePack, bottleTerms } from '../content/activities/welfare.ts';
import { opensAt } from '../content/opensAt.ts';
import { midnightAfter } from '../days.ts';
import type { Delivery } from '../purchases/deliveries.ts';
import { amount, spentPower } from '../wallet/wallet.ts';

export interface BottleState {
  bottle: {
    /** milliseconds since 1970 */
    end: number;
    /** the power that the player had ever spent when it was set out */
    spentBefore: number;
    /** the points that were paid for and wait to be claimed */
    due: number;
  };
}

export const newBottle = (account: Pick<Account, 'spent'>, now: number) => ({
  end: midnightAfter(now, bottleTerms.days),
  spentBefore: spentPower(account),
  due: 0,
});

/** The bottle that stands out for the player; none before he has the stars for it. */
export function bottleOf(account: Account, now: number) {
  if (amount(account, PropertyType.Star) < opensAt.wishingBottle) return null;
  if (account.bottle.end <= now && !account.bottle.due) account.bottle = newBottle(account, now);
  return account.bottle;
}

/** One for each power that was spent on producing, up to what it holds. */
export const pointsOf = (account: Account) =>
  account.bottle.due || Math.min(bottleTerms.points.at(-1)!, spentPower(account) - account.bottle.spentBefore);

export function tellPoints({ account, now, push }: Call) {
  if (bottleOf(account, now)) push(CMD.CMD_MAGIC_BOTTLE_POINTS_NOTIFY, { CurrPoints: pointsOf(account) });
}

const [least] = bottleTerms.points as [number, ...number[]];

/** It is paid for first and claimed then. Who paid late, for a bottle that has gone, still gets the least that it held. */
export const bottleDeliveries: Record<number, Delivery> = {
  [bottlePack.id]: {
    isOffered: (account, now) => !!bottleOf(account, now) && !account.bottle.due && pointsOf(account) >= least,
    deliver(account) {
      account.bottle.due += Math.max(least, pointsOf(account));
      return [];
    },
  },
};
