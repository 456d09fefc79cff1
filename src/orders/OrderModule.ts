import { Module } from '../core/Module.ts';
import type { OrderData } from './OrderData.ts';

/** The orders of the main board. */
export class OrderModule extends Module {
  readonly orders: OrderData[] = [];

  /** Shows the orders once the board stands. */
  initOrders(): void {}
}
