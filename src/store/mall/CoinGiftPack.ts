import { services } from '../../core/services.ts';
import type { GiftPackAttr } from '../packs/GiftPackAttr.ts';

/** An offer of one currency for real money. */
export class CoinGiftPack {
  constructor(
    readonly id: number,
    readonly tag: number,
    /** the cell that shows it in its section */
    readonly order: number,
  ) {}

  /** none until the tables are there */
  get giftPack(): GiftPackAttr | undefined {
    return services.giftPackManager.get(this.id)?.attr;
  }
}
