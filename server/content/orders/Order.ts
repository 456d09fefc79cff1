import { PropertyType } from '../../../src/net/schema/enums.ts';
import { passOrders } from '../activities/pass.ts';
import { tapsFor } from '../board/taps.ts';
import type { Rows } from '../Rows.ts';
import { currency } from '../rewards.ts';
import { type OrderChain, orderChains, tutorial } from './orderChains.ts';

/** Crystals for each tap that an order takes alone; in play one tap serves several guests. `npm run bench -- pace` */
const PER_TAP = 0.2;

const duties = (kinds: number[]) =>
  [...new Set(kinds)].map((Thing) => ({ Thing, Count: kinds.filter((kind) => kind === Thing).length }));

/** An order takes tenfold the taps that it brings in points for the season pass. */
const PER_POINT = 10;

const lists: readonly Pick<OrderChain, 'id' | 'orders' | 'pays'>[] = [tutorial, ...orderChains, passOrders];

export const Order: Rows<'Order'> = lists.flatMap(({ id, orders, pays = 1 }) =>
  orders.map((kinds, i) => {
    const taps = tapsFor(kinds);
    const crystals = 3 + Math.round(PER_TAP * taps * pays);
    return {
      ID: id + i + 1,
      Rewards: [currency(PropertyType.Crystal, crystals)],
      PassScore: Math.max(1, Math.round(taps / PER_POINT)),
      Duty: duties(kinds),
    };
  }),
);
