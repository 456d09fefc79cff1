/*
 * Reads the day's packs from the gift pack manager and tells whether one is still for sale; it
 * keeps no list of its own.
 */
import { PlatformConfig } from '../../core/PlatformConfig.ts';
import { services } from '../../core/services.ts';
import { GiftPackCategory } from '../../net/schema/configEnums.ts';
import { GiftPackStatus } from '../../net/schema/enums.ts';
import type { GiftPack } from '../packs/GiftPack.ts';

/** The packs of this day. */
export const DailyGiftPackModule = {
  getValidPackList(): GiftPack[] {
    if (!PlatformConfig.GIFT_PACK) return [];
    // Looks at `valid` and not at the status, so isAvailable can be false though this list has
    // packs.
    return services.giftPackManager.getListByCategory(GiftPackCategory.DailyGiftPack).filter(({ valid }) => valid);
  },
  /** whether one of them can still be bought */
  isAvailable(): boolean {
    return DailyGiftPackModule.getValidPackList().some(({ status }) => status === GiftPackStatus.Activated);
  },
};
