import { Logger } from '../core/Logger.ts';
import type { OrderAttr } from './OrderAttr.ts';
import type OrderElement from './OrderElement.ts';
import type { OrderTray } from './OrderTray.ts';

/** One order on the order bar. */
export class OrderData {
  chainID = 0;
  orderAttr: OrderAttr | null = null;
  /** the card that shows it */
  linkNode: OrderTray | null = null;
  /** the element of each duty on the card */
  linkNode_E: OrderElement[] = [];
  /** all that it asks for lies on the board */
  complete = false;
  /** it was handed in, and the server hasn't answered */
  commit = false;
  /** it was handed in before, and given back */
  isRepeated = false;
  onElementStateChanged: (() => void) | null = null;
  /** whether it belongs to the season pass, whose cards have a place of their own */
  readonly isPassOrder: boolean = false;

  init(attr: OrderAttr | null, chainID: number): void {
    this.chainID = chainID;
    if (attr) this.orderAttr = attr;
    else new Logger('OrderData').error('init failed, no attr! ');
  }
}
