import { PayScene } from '../../src/net/schema/enums.ts';
import type { UniProp } from '../../src/net/schema/gen/gamesrv.ts';
import { joined } from '../../src/net/schema/joined.ts';
import type { Account } from '../Account.ts';
import { bottleDeliveries } from '../bottle/points.ts';
import { producerPackOf } from '../content/store/offers.ts';
import { fundDeliveries } from '../fund/fund.ts';
import { makeupDeliveries } from '../makeup/season.ts';
import { mallDeliveries } from '../mall/packs.ts';
import { offerDeliveries } from '../offers/deliveries.ts';
import { partyDeliveries } from '../party/party.ts';
import { passDeliveries } from '../passport/delivery.ts';
import { shelfDeliveries } from '../shelves/stock.ts';
import { cardDeliveries } from '../vip/cards.ts';

/** What a feature says about a pack that it sells. */
export interface Delivery {
  /** Whether the player can buy it at this moment, in milliseconds; without it always. */
  isOffered?(account: Account, now: number): boolean;
  /**
   * Gives the player what he paid for, and answers what the reward panel shows of it. Whatever it gives goes through
   * `pay()`, and it is called once for each paid order. Without it the pack's contents are paid.
   */
  deliver?(account: Account, now: number): Partial<UniProp>[];
}

/**
 * The packs that are more than their contents, by pack id. Each feature adds its own record, such as
 * `Object.fromEntries(chapterPacks.map(({ ID }) => [ID, { isOffered }]))`. How often a pack was bought, and when last, is
 * in `account.packsBought[id]` in any case.
 */
export const deliveries: Record<number, Delivery> = joined<Record<number, Delivery>>(
  mallDeliveries,
  offerDeliveries,
  shelfDeliveries,
  cardDeliveries,
  fundDeliveries,
  bottleDeliveries,
  passDeliveries,
  partyDeliveries,
  makeupDeliveries,
);

/** The pack behind goods that a client names by something else, by `PayScene`. */
export const packsOfGoods: { readonly [scene: number]: (goods: number) => number } = {
  [PayScene.PaySceneProducerPack]: producerPackOf,
};
