import { PropertyType, UniPropType } from '../../net/schema/enums.ts';
import { UniProp } from '../../net/schema/gen/gamesrv.ts';
import type { GiftPackAttr } from '../packs/GiftPackAttr.ts';

const { Diamond, Power, Gold, AdvertTicket } = PropertyType;

/** What a pack holds, in the order in which offers show it: the currencies, then the things. */
export function contentsOf(
  { gold, power, silver, adTicket, thing }: GiftPackAttr,
  order: readonly PropertyType[] = [Diamond, Power, Gold, AdvertTicket],
): UniProp[] {
  const amounts: { readonly [type: number]: number | undefined } = {
    [Diamond]: gold,
    [Power]: power,
    [Gold]: silver,
    [AdvertTicket]: adTicket,
  };
  const prop = (Type: UniPropType, ID: number, Num = 0) => UniProp.fromPartial({ Type, ID, Num });
  return [
    ...order.map((type) => prop(UniPropType.UniPropTypeProperty, type, amounts[type])),
    ...thing.map(({ id, count }) => prop(UniPropType.UniPropTypeThing, id, count)),
  ].filter(({ Num }) => Num > 0);
}

/** The order of the daily packs, and of the large offers in the store. */
export const DAILY_ORDER = [Diamond, Gold, Power, AdvertTicket];
