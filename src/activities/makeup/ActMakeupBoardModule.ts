import { Module } from '../../core/Module.ts';
import type { OrderData } from '../../orders/OrderData.ts';

/** The makeup board and its pass. */
export class ActMakeupBoardModule extends Module {
  readonly isOnline: boolean = false;
  readonly orders: OrderData[] = [];

  async loadSummary(): Promise<void> {}
}
