import { PlatformConfig } from '../../core/PlatformConfig.ts';
import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { GiftPackStatus } from '../../net/schema/enums.ts';
import { DailyBonus } from './DailyBonus.ts';
import { samplePacks } from './samplePacks.ts';

/** The second one was bought. */
const sample: Sample = (root) => {
  const packs = samplePacks().daily;
  packs[1]!.status = GiftPackStatus.Bought;
  PlatformConfig.GIFT_PACK = true;
  for (const pack of packs) services.giftPackManager.set(pack.id, pack);
  const popup = root.getComponent(DailyBonus)!;
  popup.onBeforeOpen();
  popup.whenTick(30_000);
};
export default sample;
