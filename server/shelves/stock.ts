import { PropertyType, type ShopShelfType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { Account } from '../Account.ts';
import type { Call } from '../Call.ts';
import { DAY } from '../days.ts';
import type { Delivery } from '../purchases/deliveries.ts';
import { timesBought } from '../purchases/timesBought.ts';
import { Refusal } from '../Refusal.ts';
import { amount } from '../wallet/wallet.ts';
import type { Good, Period, Shop } from './Shop.ts';
import { shops } from './shops.ts';

export interface ShelvesState {
  /** how often each good was ever bought, by its id; packs for real money are counted with all others */
  goodsSold: Record<number, number>;
  /** when each good came onto its shelf for this time, in milliseconds since 1970, and how often it had been sold by then */
  shelvesFilled: Record<number, { since: number; sold: number }>;
}

/** How often the player ever bought a good. */
export const timesSold = (account: Account, { id, pack }: Good) =>
  pack ? timesBought(account, pack) : (account.goodsSold[id] ?? 0);

/** How many of it the player bought since its shelf was filled. */
function soldNow(account: Account, good: Good, { start }: Period): number {
  const sold = timesSold(account, good);
  if (good.isOnce) return sold;
  const { shelvesFilled: filled } = account;
  if (filled[good.id]?.since !== start) filled[good.id] = { since: start, sold };
  return sold - filled[good.id]!.sold;
}
export const priceOf = (account: Account, good: Good, period: Period): number =>
  (good.price ?? 0) + (good.rise ? good.rise * soldNow(account, good, period) : 0);

/** Negative without a limit. */
const rest = (account: Account, good: Good, period: Period): number =>
  good.count === undefined ? -1 : Math.max(0, good.count - soldNow(account, good, period));

/** How often it can be bought now. */
export function countLeft(account: Account, { goods }: Shop, good: Good, period: Period): number {
  const before = good.after && goods.find(({ id }) => id === good.after);
  return before && rest(account, before, period) ? 0 : rest(account, good, period);
}

/** Whether a good is on its shelf: it may be for later players, or another one's turn. */
export function isOut(account: Account, { goods }: Shop, good: Good, { start }: Period): boolean {
  if (amount(account, PropertyType.Star) < (good.stars ?? 0)) return false;
  if (good.leaves && timesSold(account, good) >= good.count!) return false;
  const turns = goods.filter(({ shelf, index }) => shelf === good.shelf && index === good.index);
  return turns[Math.floor(start / DAY) % turns.length] === good;
}

export function findGood({ account, now }: Call, type: ShopShelfType, id: number) {
  for (const shop of shops) {
    const good = shop.goods.find((good) => good.id === id && good.shelf === type);
    const period = good && shop.period(account, now);
    if (period) return { shop, good, period };
  }
  throw new Refusal(errcode.ERR_GOODS_INFO_NOT_FOUND);
}

/** Packs for real money can be bought while they stand on their shelf, and then pay their contents. */
export const shelfDeliveries: Record<number, Delivery> = Object.fromEntries(
  shops.flatMap((shop) =>
    shop.goods.flatMap((good): [number, Delivery][] => {
      const isOffered = (account: Account, now: number) => {
        const period = shop.period(account, now);
        return !!period && isOut(account, shop, good, period) && countLeft(account, shop, good, period) !== 0;
      };
      return good.pack ? [[good.pack, { isOffered }]] : [];
    }),
  ),
);
