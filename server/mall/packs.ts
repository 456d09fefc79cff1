import { PropertyType } from '../../src/net/schema/enums.ts';
import type { Account } from '../Account.ts';
import { currency } from '../content/rewards.ts';
import { BANNER_DAYS, banners, currencyPacks } from '../content/store/mall.ts';
import { DAY, midnightAfter, startOfDay } from '../days.ts';
import type { Delivery } from '../purchases/deliveries.ts';
import { timesBought } from '../purchases/timesBought.ts';
import { pay } from '../wallet/pay.ts';

// ---- packs of one currency

export const firstPurchases = (account: Account): Record<number, boolean> =>
  Object.fromEntries(currencyPacks.map(({ id }) => [id, !timesBought(account, id)]));

/** The first purchase of a pack brings it twice. */
const currencyDeliveries = currencyPacks.map(({ id, diamond = 0, gold = 0, ticket = 0 }): [number, Delivery] => [
  id,
  {
    deliver(account) {
      const times = timesBought(account, id) || ticket ? 1 : 2;
      const amounts = [
        [PropertyType.Diamond, diamond],
        [PropertyType.Gold, gold],
        [PropertyType.AdvertTicket, ticket],
      ] as const;
      const props = amounts.flatMap(([ID, Num]) => (Num ? currency(ID, Num * times) : []));
      return pay(account, props).RewardProps;
    },
  },
]);

// ---- banners

interface Run {
  /** when the offer began, in milliseconds since 1970 */
  since: number;
  /** how often the pack had been bought by then */
  before: number;
}
export type Runs = Record<number, Run>;

/** The large offers of this moment: each stays until the one after the next comes. */
export function currentBanners(account: Account, now: number) {
  const today = startOfDay(now);
  const day = Math.round(today / DAY);
  const newest = Math.floor(day / BANNER_DAYS);
  return [newest, newest - 1].flatMap((place) => {
    const { id, count } = banners[place % banners.length]!;
    const since = midnightAfter(today, place * BANNER_DAYS - day);
    const runs = account.mall.banners;
    if (runs[id]?.since !== since) runs[id] = { since, before: timesBought(account, id) };
    const left = count - (timesBought(account, id) - runs[id].before);
    return left > 0 ? { id, since, left, until: midnightAfter(today, (place + 2) * BANNER_DAYS - day) } : [];
  });
}
const bannerDeliveries = banners.map(({ id }): [number, Delivery] => [
  id,
  { isOffered: (account, now) => currentBanners(account, now).some((banner) => banner.id === id) },
]);

export const mallDeliveries: Record<number, Delivery> = Object.fromEntries([
  ...currencyDeliveries,
  ...bannerDeliveries,
]);
