import type { UniProp } from '../../net/schema/gen/gamesrv.ts';
import { OrderAttr } from '../../orders/OrderAttr.ts';
import { OrderData } from '../../orders/OrderData.ts';

/** What a task of the treasure hunt asks for and pays. */
export class ActTreasureOrderAttr extends OrderAttr {
  constructor(
    id: number,
    readonly orderChianId: number,
    /** order coins that pay for it instead of the things; 0 when only things will do */
    readonly costOrderCoin: number,
    readonly orderRewards: readonly UniProp[],
  ) {
    super(id, [], 0);
  }
}

/** One task of the treasure hunt. */
export class ActTreasureOrderData extends OrderData {
  /** how many of each required thing lie on the main board */
  thingOwnedNum: number[];

  constructor(override orderAttr: ActTreasureOrderAttr) {
    super();
    this.thingOwnedNum = orderAttr.orders.map(() => 0);
  }
  get isComplete(): boolean {
    return this.orderAttr.orders.every(({ count }, i) => (this.thingOwnedNum[i] ?? 0) >= count);
  }
}
