import { GiftPackStatus } from '../../src/net/schema/enums.ts';
import type { Account } from '../Account.ts';
import { offerPacks, producerPackOf } from '../content/store/offers.ts';
import type { Delivery } from '../purchases/deliveries.ts';
import { packInfos } from './packs.ts';
import { heldOffers } from './producers.ts';

const isOffered = (account: Account, id: number, now: number) =>
  packInfos(account, now).some(({ GiftPackId, Status }) => GiftPackId === id && Status !== GiftPackStatus.Bought) ||
  heldOffers(account, now).some(({ thing }) => producerPackOf(thing) === id);

/** These packs can be bought while they are offered, and then pay their contents. */
export const offerDeliveries: Record<number, Delivery> = Object.fromEntries(
  offerPacks.map(({ id }) => [id, { isOffered: (account, now) => isOffered(account, id, now) }]),
);
