import { services } from '../../core/services.ts';
import type { GiftPackAttr } from '../packs/GiftPackAttr.ts';

/** A gift pack that is on offer for some days. */
export class BannerGiftInfo {
  constructor(
    readonly id: number,
    readonly giftPackId: number,
    /** when the offer ends, in seconds of the server's clock */
    readonly offLine: number,
    /** how often it can still be bought */
    public frequency: number,
  ) {}

  /** none until the tables are there */
  get giftPack(): GiftPackAttr | undefined {
    return services.giftPackManager.get(this.giftPackId)?.attr;
  }
}
