import { CMD } from '../../src/net/schema/CMD.ts';
import { BOARD_ID, OrderType, PropertyType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { Account } from '../Account.ts';
import { submitBingoOrder } from '../bingo/missions.ts';
import { boardOf } from '../board/boards.ts';
import type { Rules } from '../Call.ts';
import { findRow } from '../content/findRow.ts';
import { type OrderChain, orderChains, tutorial } from '../content/orders/orderChains.ts';
import { passTutorial } from '../guides/guides.ts';
import { makeupOrders, submitMakeupOrder } from '../makeup/orders.ts';
import { scorePass } from '../passport/season.ts';
import { Refusal } from '../Refusal.ts';
import type { ServerFeature } from '../ServerFeature.ts';
import { pay } from '../wallet/pay.ts';
import { amount } from '../wallet/wallet.ts';
import { handIn } from './handIn.ts';
import { ownedCategories, producedCategories } from './reachable.ts';

interface OrderState {
  /** how far each chain of guests has come in its list */
  orderPlaces: Record<number, number>;
}

const placeIn = (account: Account, { id }: OrderChain) => account.orderPlaces[id] ?? 0;

function orderOf(account: Account, chain: OrderChain) {
  // the list may have been longer when the account was kept
  const OrderId = chain.id + 1 + (placeIn(account, chain) % chain.orders.length);
  const { Rewards, Duty } = findRow('Order', OrderId)!;
  return { OrderId, OrderChianId: chain.id, Rewards, Duty };
}

/** Who has a producer before its guests open gets so many of their orders, or its things would be for nobody. */
const EARLY = 2;

/** The guests of the tutorial, then one of each open chain. */
function currentOrders(account: Account) {
  if (placeIn(account, tutorial) < tutorial.orders.length) return [orderOf(account, tutorial)];
  const owned = ownedCategories(account);
  const produced = producedCategories(account);
  const stars = amount(account, PropertyType.Star);
  const isOutOfReach = ({ Duty }: ReturnType<typeof orderOf>) =>
    Duty!.some(({ Thing }) => !produced.has(findRow('Thing', Thing!)!.Category!));
  const isOpen = (chain: OrderChain) =>
    chain.stars <= stars
      ? owned.has(chain.producer) || produced.has(chain.producer)
      : placeIn(account, chain) < EARLY && !isOutOfReach(orderOf(account, chain));
  const open = orderChains.filter(isOpen);
  const orders = open.map((chain) => orderOf(account, chain));
  // one of them may lead the player to his next producer
  const next = orders.find(isOutOfReach);
  return orders.filter((order) => order === next || !isOutOfReach(order));
}

function describeOrders(account: Account) {
  const stars = amount(account, PropertyType.Star);
  const later = orderChains.filter((chain) => chain.stars > stars).map((chain) => chain.stars);
  return { Orders: currentOrders(account), NextUnlock: later.length ? Math.min(...later) : 0 };
}

/** After its last order a chain goes on with any other one of its later half. */
function moveOn(account: Account, chain: OrderChain, random: () => number) {
  const place = placeIn(account, chain);
  const last = chain.orders.length - 1;
  const half = Math.floor(last / 2);
  account.orderPlaces[chain.id] =
    chain !== tutorial && place >= last ? half + Math.floor(random() * (last - half)) : place + 1;
  if (chain === tutorial && place === last) passTutorial(account); // the client may not get to tell it
}

function requireMainBoard(type: OrderType) {
  if (type !== OrderType.MainBoard) throw new Refusal(errcode.ERR_ACTIVITIES_NOT_OPEN);
}

const rules: Rules = {
  [CMD.CMD_GET_BOARD_ORDERS_REQ](call, request) {
    if (request.OrderType === OrderType.ActMakeup) return makeupOrders(call);
    requireMainBoard(request.OrderType);
    return describeOrders(call.account);
  },

  [CMD.CMD_NEW_SUBMIT_ORDER_REQ](call, request) {
    const { account, random } = call;
    if (request.OrderType === OrderType.ActMakeup) return submitMakeupOrder(call, request);
    if (request.OrderType === OrderType.ActBingo) return submitBingoOrder(call, request);
    requireMainBoard(request.OrderType);
    const order = currentOrders(account).find(({ OrderChianId }) => OrderChianId === request.ChainID);
    if (order?.OrderId !== request.OrderID) throw new Refusal(errcode.ERR_NO_SUCH_ORDER_TO_COMPLETE);
    handIn(boardOf(account, BOARD_ID.MAIN), request.GridIDs, order.Duty!);
    moveOn(account, [tutorial, ...orderChains].find(({ id }) => id === request.ChainID)!, random);
    scorePass(call, findRow('Order', order.OrderId)!.PassScore!);
    const { RewardProps, CurrProps } = pay(account, order.Rewards!);
    return { ...describeOrders(account), CurrProps, Rewards: RewardProps, RewardProps };
  },
};

export const orders: ServerFeature<OrderState> = { rules, newState: () => ({ orderPlaces: {} }) };
