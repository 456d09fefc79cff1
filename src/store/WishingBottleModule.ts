import { Module } from '../core/Module.ts';

/** The wishing bottle. */
export class WishingBottleModule extends Module {
  /** the pack that it sells now, 0 for none */
  giftPackId = 0;
}
