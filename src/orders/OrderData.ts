import type { DutyView } from '../board/questions/duties.ts';
import type { OrderAttr } from './OrderAttr.ts';

/** One order on the order bar. */
export class OrderData {
  chainID = 0;
  orderAttr: OrderAttr | null = null;
  /** the element of each duty on the order's card */
  readonly linkNode_E: DutyView[] = [];
  complete = false;
  commit = false;
}
