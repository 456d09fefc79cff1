import { GiftPackCategory } from '../../../src/net/schema/configEnums.ts';
import { PropertyType } from '../../../src/net/schema/enums.ts';
import type { PropertyItem } from '../../../src/net/schema/gen/gamesrv.ts';
import type { Pack } from './packFormat.ts';

const { Diamond, Power, AdvertTicket } = PropertyType;

/** A card that pays something each day. Over its term it brings three times what the same money buys at once. */
export interface Card extends Pack {
  /** how many days a purchase adds */
  days: number;
  daily: PropertyItem[];
  /** how much higher power grows while the card runs */
  powerLimit: number;
}

const category = GiftPackCategory.NormalGiftPack;

/** What a card's pack holds is paid once, when it is bought. */
export const weekCard: Card = {
  id: 2501,
  category,
  name: ['周卡', 'Weekly VIP Card'],
  price: 3,
  diamond: 60,
  days: 7,
  daily: [{ Type: Power, Num: 100 }],
  powerLimit: 20,
};
export const monthCard: Card = {
  id: 2502,
  category,
  name: ['月卡', 'Monthly VIP Card'],
  price: 12,
  diamond: 300,
  days: 30,
  powerLimit: 0,
  daily: [
    { Type: Diamond, Num: 50 },
    { Type: AdvertTicket, Num: 2 },
  ],
};
export const cardPacks: readonly Card[] = [weekCard, monthCard];
