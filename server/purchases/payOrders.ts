import { randomBytes } from 'node:crypto';
import { ORDER_STATUS } from '../../src/net/schema/enums.ts';
import type { UniProp } from '../../src/net/schema/gen/gamesrv.ts';
import type { Account } from '../Account.ts';
import { findRow } from '../content/findRow.ts';
import { packProps } from '../content/store/packFormat.ts';
import { pay } from '../wallet/pay.ts';
import { growPower } from '../wallet/wallet.ts';
import { deliveries } from './deliveries.ts';

const { ORDER_NOT_PAY, ORDER_EXPIRE, ORDER_DELIVERED, ORDER_CONFIRMED } = ORDER_STATUS;
/** milliseconds that a player has to pay */
const PATIENCE = 15 * 60_000;
/** how many orders are remembered; those that the client still has to confirm in any case */
const KEPT = 50;

/** A payment of real money for one pack. */
export interface PayOrder {
  id: string;
  pack: number;
  openedAt: number;
  status: ORDER_STATUS;
  /** what it brought */
  props: Partial<UniProp>[];
  /** the mail about it is sent */
  hasReceipt: boolean;
}

/**
 * Its id begins with the account's key, by which whoever takes the money finds the account. A further try goes on with the
 * order that is still open, or both might be paid for what is given once.
 */
export function openOrder(account: Account, pack: number, now: number): PayOrder {
  const open = account.payOrders.find((order) => order.pack === pack && statusOf(order, now) === ORDER_NOT_PAY);
  if (open) return Object.assign(open, { openedAt: now });
  const id = `${account.key}.${randomBytes(12).toString('hex')}`;
  const order: PayOrder = { id, pack, openedAt: now, status: ORDER_NOT_PAY, props: [], hasReceipt: false };
  const { payOrders } = account;
  const oldest = payOrders.findIndex(({ status }) => status !== ORDER_DELIVERED);
  if (payOrders.length >= KEPT && oldest >= 0) payOrders.splice(oldest, 1);
  payOrders.push(order);
  return order;
}

export const findOrder = ({ payOrders }: Account, id: string) => payOrders.find((order) => order.id === id);

export const statusOf = ({ status, openedAt }: PayOrder, now: number) =>
  status === ORDER_NOT_PAY && now - openedAt >= PATIENCE ? ORDER_EXPIRE : status;

export function cancelOrder(order: PayOrder) {
  if (order.status === ORDER_NOT_PAY) order.status = ORDER_EXPIRE;
}

/** Gives what was paid for, once, and tells whether it was now. Money that comes late counts all the same. */
export function deliverOrder(account: Account, order: PayOrder, now: number): boolean {
  if (order.status === ORDER_DELIVERED || order.status === ORDER_CONFIRMED) return false;
  growPower(account, now);
  order.props = deliveries[order.pack]?.deliver?.(account, now) ?? payContents(account, order.pack);
  growPower(account, now);
  order.status = ORDER_DELIVERED;
  const { count } = account.packsBought[order.pack] ?? { count: 0 };
  account.packsBought[order.pack] = { count: count + 1, last: now };
  return true;
}

/** Pays all that a pack's row lists. */
const payContents = (account: Account, pack: number): Partial<UniProp>[] =>
  pay(account, packProps(findRow('GiftPack', pack) ?? {})).RewardProps;

/** The prices of all that the player has ever bought. */
export const totalPaid = ({ packsBought }: Account): number =>
  Object.entries(packsBought).reduce(
    (sum, [pack, { count }]) => sum + count * (findRow('GiftPack', Number(pack))?.Price ?? 0),
    0,
  );
