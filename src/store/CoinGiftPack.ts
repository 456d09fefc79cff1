import type { GiftPack } from './packs/GiftPack.ts';

/** An offer of coins for real money. */
export class CoinGiftPack {
  giftPack: GiftPack | null = null;

  constructor(
    readonly id: number,
    readonly tag: number,
    readonly order: number,
  ) {}
}
