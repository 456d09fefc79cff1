import { textOrKey } from '../../core/tables/tableText.ts';
import type { GiftPackCategory } from '../../net/schema/configEnums.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import type { Tables } from '../../net/schema/tables.ts';

interface ThingCount {
  readonly id: number;
  readonly count: number;
}

/** What a gift pack holds and costs. A currency that it doesn't hold is unset. */
export class GiftPackAttr {
  readonly silver: number | undefined;
  readonly gold: number | undefined;
  readonly power: number | undefined;
  readonly adTicket: number | undefined;
  readonly thing: readonly ThingCount[];

  constructor(readonly cfg: Tables['GiftPack']) {
    const amount = (type: PropertyType) => cfg.Property.findLast(({ Type }) => Type === type)?.Num;
    // "silver" has always meant gold coins, and "gold" diamonds
    this.silver = amount(PropertyType.Gold);
    this.gold = amount(PropertyType.Diamond);
    this.power = amount(PropertyType.Power);
    this.adTicket = amount(PropertyType.AdvertTicket);
    this.thing = cfg.Item.map(({ ID, Num }) => ({ id: ID, count: Num }));
  }

  get id(): number {
    return this.cfg.ID;
  }
  get name(): string {
    return textOrKey(this.cfg.Name);
  }
  /** what most offers call it on the payment screen */
  get desc(): string {
    return textOrKey(this.cfg.Description);
  }
  /** in whole units of real money */
  get price(): number {
    return this.cfg.Price;
  }
  get type(): number {
    return this.cfg.Type;
  }
  /** the price in tenths of the full one, such as "1.5"; for daily packs their worth in percent of it, such as "240" */
  get label(): string {
    return this.cfg.Label;
  }
  get category(): GiftPackCategory {
    return this.cfg.Category;
  }
  get imageUrl(): string {
    return this.cfg.ImageURL;
  }
}
