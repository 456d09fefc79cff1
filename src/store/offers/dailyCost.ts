import { services } from '../../core/services.ts';
import type { GiftPack } from '../packs/GiftPack.ts';

/** What reports say that a daily pack costs: the server's price, or the configured one without its record. */
export const dailyCost = ({ id, attr }: GiftPack): number =>
  services.dataManager.bonusInfo.get(id)?.GiftPackConfig?.Price ?? attr.price;
