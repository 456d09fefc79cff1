import { Module } from '../core/Module.ts';

/** The growth fund. */
export class GrowthFundModule extends Module {
  /** it can be bought or claimed from */
  readonly isAvailable: boolean = false;
  /** something can be claimed */
  readonly isRedDot: boolean = false;
}
