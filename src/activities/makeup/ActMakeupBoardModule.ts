import { Module } from '../../core/Module.ts';
import type { OrderData } from '../../orders/OrderData.ts';

/** The makeup board and its pass. */
export class ActMakeupBoardModule extends Module {
  readonly isOnline: boolean = false;
  /** which look its board has, 0 for the common one */
  readonly themeID: number = 0;
  readonly orders: OrderData[] = [];

  async loadSummary(): Promise<void> {}
  async loadOrders(): Promise<void> {}
}
