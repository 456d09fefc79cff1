import type { AdvertType, GoodsType, ShopShelfType } from '../../src/net/schema/enums.ts';
import type { UniProp } from '../../src/net/schema/gen/gamesrv.ts';
import type { Account } from '../Account.ts';

/** A row of a shop's table. */
export interface Good {
  /** Purchases are counted by it, so it never changes, and no good of any shop has another's. */
  id: number;
  shelf: ShopShelfType;
  /** its place there; goods that share one take turns, a day each */
  index: number;
  gain: GoodsType;
  /** in the currency of `gain` */
  price?: number;
  /** what each purchase adds to the price, until the shelf fills up again */
  rise?: number;
  /** the kind of advert that pays for it, if one does */
  advert?: AdvertType;
  /** the gift pack that it is, for real money: it knows name, price and contents */
  pack?: number;
  /** a key of the table `I18N`, where the first thing in it doesn't name it */
  name?: string;
  props?: Partial<UniProp>[];
  /** how often it's sold until the shelf fills up again; without it, there is always more */
  count?: number;
  /** its shelf doesn't fill up again */
  isOnce?: true;
  /** once it's sold out it leaves the shelf */
  leaves?: true;
  /** the good that has to be sold out before */
  after?: number;
  /** the player's stars from which it's sold */
  stars?: number;
  /** the price in tenths of the full one */
  discount?: number;
  /** the full price, in a shop that names that instead */
  before?: number | undefined;
}

/** When the shelves were filled last and will be filled next, in milliseconds since 1970. */
export interface Period {
  start: number;
  end: number;
}

export interface Shop {
  /** a request for this type, which is no shelf, gets all its shelves */
  all: ShopShelfType;
  goods: readonly Good[];
  /** null while it's closed */
  period(account: Account, now: number): Period | null;
}
