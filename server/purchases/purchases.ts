import { CMD } from '../../src/net/schema/CMD.ts';
import { ORDER_STATUS, UniPropType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { OrderResult } from '../../src/net/schema/gen/gamesrv.ts';
import type { DeepPartial } from '../../src/net/schema/messages.ts';
import type { Account } from '../Account.ts';
import { findRow } from '../content/findRow.ts';
import { addMail } from '../mail/mails.ts';
import { Refusal } from '../Refusal.ts';
import type { ServerFeature } from '../ServerFeature.ts';
import { totals } from '../wallet/wallet.ts';
import { deliveries, packsOfGoods } from './deliveries.ts';
import { findOrder, openOrder, type PayOrder, statusOf } from './payOrders.ts';

const { ORDER_EXPIRE, ORDER_DELIVERED, ORDER_CONFIRMED } = ORDER_STATUS;

interface PurchaseState {
  payOrders: PayOrder[];
  /** how often each pack was bought and when last, in milliseconds, by pack id */
  packsBought: Record<number, { count: number; last: number }>;
}

function result(account: Account, order: PayOrder, now: number): DeepPartial<OrderResult> {
  const { id: OrderId, pack: PID, props: Props } = order;
  const ofType = (type: UniPropType) => Props.filter(({ Type }) => Type === type);
  const PayResult = {
    PID,
    Props,
    CurProperty: totals(account),
    ResultProperty: ofType(UniPropType.UniPropTypeProperty).map(({ ID, Num }) => ({ Type: ID!, Num: Num! })),
    Items: ofType(UniPropType.UniPropTypeThing).map(({ ID, Num }) => ({ ID: ID!, Num: Num! })),
  };
  return { OrderId, OrderStatus: statusOf(order, now), PayResult };
}

/** It tells of what the player has already, so nothing can be claimed from it. */
function sendReceipt(account: Account, order: PayOrder, now: number) {
  order.hasReceipt = true;
  addMail(account, now, 'receipt', []);
}

export const purchases: ServerFeature<PurchaseState> = {
  newState: () => ({ payOrders: [], packsBought: {} }),
  rules: {
    [CMD.CMD_CHECK_GOODS_INFO_REQ]({ account, now }, { GoodsID, Scene }) {
      const pack = findRow('GiftPack', packsOfGoods[Scene]?.(GoodsID) ?? GoodsID);
      if (!pack) throw new Refusal(errcode.ERR_GOODS_INFO_NOT_FOUND);
      const PID = pack.ID!;
      if (deliveries[PID]?.isOffered?.(account, now) === false) throw new Refusal(errcode.ERR_GIFT_PACK_CAN_NOT_BUY);
      const { id: OrderId } = openOrder(account, PID, now);
      return { OrderId, PID, Amount: pack.Price!, Description: pack.Description! };
    },

    // an order that nobody remembers will never be delivered
    [CMD.CMD_CHECK_PAY_RESULT_REQ]: ({ account, now }, { OrderIds }) => ({
      OrderResult: OrderIds.map((OrderId) => {
        const order = findOrder(account, OrderId);
        return order ? result(account, order, now) : { OrderId, OrderStatus: ORDER_EXPIRE };
      }),
    }),

    [CMD.CMD_PAY_RESULT_CONFIRM_REQ]({ account }, { OrderIds }) {
      for (const order of OrderIds.map((id) => findOrder(account, id)))
        if (order?.status === ORDER_DELIVERED) order.status = ORDER_CONFIRMED;
      return { ConfirmOrder: OrderIds };
    },

    [CMD.CMD_GET_NOT_CONFIRM_ORDERS_REQ]({ account, now, push }) {
      const waiting = account.payOrders.filter(({ status }) => status === ORDER_DELIVERED);
      const news = waiting.filter(({ hasReceipt }) => !hasReceipt);
      for (const order of news) sendReceipt(account, order, now);
      if (news.length) push(CMD.CMD_MAIL_NOTIFY, {});
      return { NotConfirmOrder: waiting.map(({ id }) => ({ OrderId: id })) };
    },
  },
};
