import { CMD } from '../../src/net/schema/CMD.ts';
import type { Account } from '../Account.ts';
import type { Accounts } from '../Accounts.ts';
import type { Call } from '../Call.ts';
import { totalProps } from '../wallet/wallet.ts';
import { cancelOrder, deliverOrder, findOrder } from './payOrders.ts';

interface PaymentService {
  accounts: Accounts;
  development: boolean;
  now: number;
  pushTo(account: Account, ...push: Parameters<Call['push']>): void;
}

/**
 * Stands in for whoever takes the money: the payment screen tells how it ended. Answers an HTTP status. Only in
 * development is its word enough that an order is paid.
 */
export function settlePayment({ accounts, development, now, pushTo }: PaymentService, body: string): number {
  let told: { OrderId?: unknown; IsPaid?: unknown } | null;
  try {
    told = JSON.parse(body);
  } catch {
    return 400;
  }
  const id = String(told?.OrderId);
  const account = accounts.ofOrder(id);
  const order = account && findOrder(account, id);
  if (!order) return 404;
  let isDelivered = false;
  if (told!.IsPaid !== true) cancelOrder(order);
  else if (!development) return 403;
  else {
    const before = JSON.stringify(account);
    try {
      isDelivered = deliverOrder(account, order, now);
    } catch (error) {
      Object.assign(account, JSON.parse(before)); // it will be told again, and must not pay a part twice
      throw error;
    }
  }
  accounts.save(account);
  const { pack: PID, props: Props } = order;
  if (isDelivered) pushTo(account, CMD.CMD_PAY_RESULT_NOTIFY, { OrderID: id, PID, Props, Curr: totalProps(account) });
  return 200;
}
