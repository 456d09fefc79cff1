import { PropertyType, UniPropType } from '../../src/net/schema/enums.ts';
import { orderChains, tutorial } from './orderChains.ts';
import type { Rows } from './Rows.ts';
import { tapsFor } from './taps.ts';

/** Crystals for each tap that an order takes alone; in play one tap serves several guests. `npm run bench -- pace` */
const PER_TAP = 0.2;

const duties = (kinds: number[]) =>
  [...new Set(kinds)].map((Thing) => ({ Thing, Count: kinds.filter((kind) => kind === Thing).length }));

export const Order: Rows<'Order'> = [tutorial, ...orderChains].flatMap(({ id, orders }) =>
  orders.map((kinds, i) => {
    const taps = tapsFor(kinds);
    const crystals = 3 + Math.round(PER_TAP * taps);
    return {
      ID: id + i + 1,
      Rewards: [{ Type: UniPropType.UniPropTypeProperty, ID: PropertyType.Crystal, Num: crystals }],
      PassScore: 1 + Math.floor(Math.log2(taps)),
      Duty: duties(kinds),
    };
  }),
);
