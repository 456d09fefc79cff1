/*
 * Builds the goods of the bingo shop for three shelves: the advert ticket, tickets for diamonds,
 * and packs for money. The packs are defined apart from the goods, and packGoods turns them into
 * goods that are then given a count and a price to compare with.
 */
import { GiftPackCategory } from '../../../src/net/schema/configEnums.ts';
import { AdvertType, GoodsType, PropertyType, ShopShelfType } from '../../../src/net/schema/enums.ts';
import type { Good } from '../../shelves/Shop.ts';
import { CHEST, currency, HOURGLASS, LUNCH_BOX, SILK_BAG, thing } from '../rewards.ts';
import { type Pack, packGoods } from '../store/packFormat.ts';
import { bingoTickets } from './bingo.ts';

// What the bingo shop sells: a ticket a day for an advert, some for diamonds, and packs with other things in them.

const category = GiftPackCategory.NormalGiftPack;

/** The tickets come first, as they are shown. */
export const bingoPacks: readonly Pack[] = [
  {
    id: 2801,
    category,
    name: ['宾果小福袋', 'Bingo Pouch'],
    price: 1,
    props: [bingoTickets(3), currency(PropertyType.Diamond, 20), thing(LUNCH_BOX, 1)],
  },
  {
    id: 2802,
    category,
    name: ['宾果好运包', 'Lucky Bingo Pack'],
    price: 6,
    props: [bingoTickets(12), currency(PropertyType.Diamond, 150), thing(SILK_BAG, 1), thing(HOURGLASS, 2)],
  },
  {
    id: 2803,
    category,
    name: ['宾果大赢家', 'Bingo Jackpot'],
    price: 12,
    props: [bingoTickets(28), currency(PropertyType.Diamond, 350), thing(CHEST, 2), thing(SILK_BAG, 2)],
  },
];
/** what each pack would cost in parts */
const inParts: Record<number, number> = { 2801: 2.5, 2802: 15, 2803: 32 };

/**
 * Each shelf counts its index from 0. The number of tickets is split off so that it ends up in
 * props and not as a field of the good; five tickets cost 60 against 75, which is five times the
 * single price of 15. The fields after the spread replace those from packGoods, and a pack without
 * an entry in inParts gets no price to compare with.
 */
export const bingoGoods: readonly Good[] = [
  {
    id: 501,
    index: 0,
    shelf: ShopShelfType.ShopShelfTypeBingoAdvert,
    gain: GoodsType.GoodsTypeAdvert,
    advert: AdvertType.AdvertTypeBingoShop,
    count: 1,
    props: [bingoTickets(1)],
    name: 'bingo.good.free',
  },
  ...[
    { price: 15, count: 3, tickets: 1, name: 'bingo.good.one' },
    { price: 60, count: 2, tickets: 5, name: 'bingo.good.five', before: 75 },
  ].map(({ tickets, ...good }, index) => ({
    id: 511 + index,
    index,
    shelf: ShopShelfType.ShopShelfTypeBingoItem,
    gain: GoodsType.GoodsTypeDiamond,
    ...good,
    props: [bingoTickets(tickets)],
  })),
  ...packGoods(ShopShelfType.ShopShelfTypeBingoGiftPack, bingoPacks).map((good) => ({
    ...good,
    count: 2,
    before: inParts[good.id],
  })),
];
