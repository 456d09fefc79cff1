/*
 * Makes a delivery for each card pack, found by the pack's id. It lengthens the card's term, then
 * pays the contents of the gift pack with the same id and returns those rewards.
 */
import { findRow } from '../content/findRow.ts';
import { packProps } from '../content/store/packFormat.ts';
import { cardPacks } from '../content/store/vip.ts';
import type { Delivery } from '../purchases/deliveries.ts';
import { pay } from '../wallet/pay.ts';
import { lengthen } from './terms.ts';

export const cardDeliveries: Record<number, Delivery> = Object.fromEntries(
  cardPacks.map((card): [number, Delivery] => [
    card.id,
    {
      deliver(account, now) {
        lengthen(account, card, now);
        return pay(account, packProps(findRow('GiftPack', card.id)!)).RewardProps;
      },
    },
  ]),
);
