import { Module } from '../core/Module.ts';

/** The growth fund. */
export class GrowthFundModule extends Module {
  /** the pack that opens it, 0 while there is none */
  giftPackId = 0;
  /** it can be bought or claimed from */
  readonly isAvailable: boolean = false;
  /** something can be claimed */
  readonly isRedDot: boolean = false;
}
