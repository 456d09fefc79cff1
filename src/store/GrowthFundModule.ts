import { Module } from '../core/Module.ts';

/** The growth fund. */
export class GrowthFundModule extends Module {
  /** something can be claimed */
  readonly isRedDot: boolean = false;
}
