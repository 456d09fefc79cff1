import type { GoodsInfo } from '../../src/net/schema/gen/gamesrv.ts';
import type { DeepPartial } from '../../src/net/schema/messages.ts';
import type { Account } from '../Account.ts';
import { findRow } from '../content/findRow.ts';
import { producerPackOf } from '../content/store/offers.ts';
import { packProps } from '../content/store/packFormat.ts';
import { DAY, startOfDay, toSeconds } from '../days.ts';
import { timesBought } from '../purchases/timesBought.ts';
import { isOpen } from './packs.ts';

interface ProducerOffer {
  thing: number;
  /** milliseconds */
  end: number;
  /** how often its pack had been bought before */
  before: number;
}
export interface ProducerState {
  /** oldest first */
  producerOffers: ProducerOffer[];
  /** the start of the day on which the last one came */
  producerOfferDay: number;
}

/** The offers that can still be bought. */
export function heldOffers(account: Account, now: number): ProducerOffer[] {
  account.producerOffers = account.producerOffers.filter(
    ({ thing, end, before }) => end > now && timesBought(account, producerPackOf(thing)) === before,
  );
  return account.producerOffers;
}

export function infoOf({ thing, end }: ProducerOffer): DeepPartial<GoodsInfo> {
  const id = producerPackOf(thing);
  const pack = findRow('GiftPack', id)!;
  return {
    GiftPackId: id,
    Label: pack.Label,
    Price: pack.Price,
    NextRefreshTime: toSeconds(end),
    Props: packProps(pack).reverse(), // the producer comes first
  };
}

/** One merged producer a day is offered once more. */
export function offerProducer(account: Account, thing: number, now: number): ProducerOffer | undefined {
  const day = startOfDay(now);
  const id = producerPackOf(thing);
  if (!findRow('GiftPack', id) || !isOpen(account, 'producerPacks') || account.producerOfferDay === day) return;
  if (heldOffers(account, now).some((offer) => offer.thing === thing)) return;
  account.producerOfferDay = day;
  const offer = { thing, end: now + DAY, before: timesBought(account, id) };
  account.producerOffers.push(offer);
  return offer;
}
