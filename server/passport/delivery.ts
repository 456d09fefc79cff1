import { seasonPack } from '../content/activities/pass.ts';
import type { Delivery } from '../purchases/deliveries.ts';
import { hasStars } from './season.ts';

/** The pass itself holds nothing: its levels pay. */
export const passDeliveries: Record<number, Delivery> = {
  [seasonPack.id]: {
    isOffered: (account, now) =>
      hasStars(account) && !!account.season && account.season.run.end * 1000 > now && !account.season.isPaid,
    deliver(account) {
      if (account.season) account.season.isPaid = true;
      return [];
    },
  },
};
