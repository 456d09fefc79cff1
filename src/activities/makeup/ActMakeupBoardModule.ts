import { Module } from '../../core/Module.ts';
import type { OrderData } from '../../orders/OrderData.ts';

/** The makeup board and its pass. */
export class ActMakeupBoardModule extends Module {
  /** the packs that open its pass's two paid tracks */
  MAKE_UP_PASSPORT_FST = 35001;
  MAKE_UP_PASSPORT_SEC = 35002;
  readonly isOnline: boolean = false;
  readonly leftTimeSec: number = 0;
  /** which look its board has, 0 for the common one */
  readonly themeID: number = 0;
  readonly orders: OrderData[] = [];

  async loadSummary(): Promise<void> {}
  async loadOrders(): Promise<void> {}
}
