import { OrderData } from '../../orders/OrderData.ts';

/** The order of the season pass; its card has a place of its own on the bar. */
export class PassportOrderData extends OrderData {
  override readonly isPassOrder = true;
}
