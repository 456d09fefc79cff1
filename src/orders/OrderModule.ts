import type { Thing } from '../board/Thing.ts';
import { EVT } from '../core/EVT.ts';
import type { Payload } from '../core/events/Payloads.ts';
import { Module } from '../core/Module.ts';
import { services } from '../core/services.ts';
import { TCContext } from '../core/TCContext.ts';
import { CMD } from '../net/schema/CMD.ts';
import { BOARD_ID, OrderType } from '../net/schema/enums.ts';
import type { BoardOrder } from '../net/schema/gen/gamesrv.ts';
import { tellWhenSlow } from '../ui/tips/tellWhenSlow.ts';
import { handIn } from './handIn.ts';
import { OrderAttr, OrderDetail } from './OrderAttr.ts';
import type { OrderContent } from './OrderContent.ts';
import { OrderData } from './OrderData.ts';

const ATTEMPTS = 3;
/** seconds */
const RELOAD_PAUSE = 5;
/** seconds in which the things come to the guest */
const TAKES = 0.5;

const isOf =
  ({ chainID, orderAttr }: OrderData) =>
  ({ OrderChianId, OrderId }: BoardOrder) =>
    OrderChianId === chainID && OrderId === orderAttr?.id;

/** The orders of the main board. */
export class OrderModule extends Module {
  /** the order bar, none until it has loaded */
  ctrl: OrderContent | null = null;
  readonly orders: OrderData[] = [];
  /** the stars for which the next chain of orders opens, 0 for none */
  newOrdersUnlockStarNum = 0;
  /** what the server told last */
  private listed: readonly BoardOrder[] = [];

  override init(): void {
    const { eventMgr, passportOrderPlugin } = services;
    passportOrderPlugin.init();
    eventMgr.on(EVT.ORDER_COMMIT, this._onOrderCommit, this);
    eventMgr.on(EVT.ESTATE_STAR_GROW_COMPLETE, this._onCSGetStarReward, this);
  }

  /** Shows the orders once the board stands. */
  async initOrders(): Promise<void> {
    this.orders.length = 0;
    await this.load();
    await services.tableManager.AfterTableReadFeature.waitDone();
    this._refreshOrdersByRsp(this.listed);
    services.passportOrderPlugin.refreshCurOrders();
    this.ctrl?.getFirstTask();
  }

  /** Asks until the server has told, or an order that is gone would stay on the bar. */
  private async load(): Promise<void> {
    while (!(await this.loadOrderDataAsync())) await TCContext.waitSeconds(RELOAD_PAUSE);
  }
  private async loadOrderDataAsync(): Promise<boolean> {
    const [isSuccess, reply] = await services.networkManager.sendReceive({
      requestCMD: CMD.CMD_GET_BOARD_ORDERS_REQ,
      requestBody: { OrderType: OrderType.MainBoard },
      retryTimes: ATTEMPTS,
    });
    if (isSuccess) this.hear(reply);
    else this.logger.error('loadOrderDataAsync fail. isSucc:', isSuccess);
    return isSuccess;
  }
  private hear({ Orders, NextUnlock }: { Orders: readonly BoardOrder[]; NextUnlock: number }): void {
    this.listed = Orders;
    this.newOrdersUnlockStarNum = NextUnlock;
  }

  private _genOrderData({ OrderId, OrderChianId, Rewards, Duty }: BoardOrder): OrderData | null {
    const known = services.dataManager.orderTable.find(({ id }) => id === OrderId);
    if (!known) {
      this.logger.error('order table cfg not found. orderID:', OrderId);
      return null;
    }
    const attr = new OrderAttr(OrderId, Rewards, known.passScore);
    attr.orders.push(...Duty.map(({ Thing, Count }) => new OrderDetail(Thing, Count)));
    const order = new OrderData();
    order.init(attr, OrderChianId);
    return order;
  }

  // ---- handing in

  /** The cells of the things that an order takes. Those beyond the wanted count are free again. */
  getOrderLinkedIndexes({ linkNode_E }: OrderData): number[] {
    const isHeld = (thing: Thing) => Number(thing === services.dataManager.movingThing);
    return linkNode_E.flatMap((element) => {
      const { has, wanted } = element;
      const things = has.toSorted((a, b) => isHeld(a) - isHeld(b)); // what a finger holds can't be taken
      for (const surplus of things.slice(wanted)) surplus.changeLinkedOrder(element, false);
      const cells = things.slice(0, wanted).map(({ gridIndex }) => gridIndex);
      this.logger.debug('order takes cells:', cells);
      return cells;
    });
  }

  private async _onOrderCommit([order]: Payload<EVT.ORDER_COMMIT>): Promise<void> {
    const { chainID, complete, linkNode, orderAttr } = order;
    if (!orderAttr || !complete || !this.orders.includes(order)) return;
    const { id } = orderAttr;
    const cells = this.getOrderLinkedIndexes(order);
    const answer = await handIn(BOARD_ID.MAIN, cells, () => tellWhenSlow(this._sendCompleteOrder(id, chainID, cells)));
    if (!answer) {
      this.logger.error(`order commit fail. id:${id} chainID:${chainID} grids:${cells}`);
      order.isRepeated = true;
      linkNode?.giveBack();
      await this._refreshOrders();
      return;
    }
    this.orders.splice(this.orders.indexOf(order), 1);
    linkNode?.thank(cells);
    const { dataManager, networkManager } = services;
    const { reply, attempt } = answer;
    // a repeated request gets its first answer, and other things may have happened since
    const isCurrent = attempt === 1 && !order.isRepeated;
    if (isCurrent) {
      this.hear(reply);
      dataManager.changeCrystalByOrderCommitRsp(reply);
    } else networkManager.send(CMD.CMD_GET_CURRENT_PROPERTY_ITEM_REQ, {});
    networkManager.send(CMD.CMD_GET_PASS_INFO_REQ, {});
    await TCContext.waitSeconds(TAKES);
    if (linkNode) await this.ctrl?.removeOrder(linkNode.node);
    if (isCurrent) this._refreshOrdersByRsp(this.listed);
    else await this._refreshOrders();
  }

  private async _sendCompleteOrder(OrderID: number, ChainID: number, GridIDs: number[]) {
    const { networkManager } = services;
    this.logger.debug('send complete order. id:', OrderID, 'chainID:', ChainID);
    const [isSuccess, reply, attempt] = await networkManager.sendReceive({
      requestCMD: CMD.CMD_NEW_SUBMIT_ORDER_REQ,
      requestBody: { OrderType: OrderType.MainBoard, ChainID, OrderID, GridIDs },
      retryTimes: ATTEMPTS,
    });
    return isSuccess ? { reply, attempt } : null;
  }

  // ---- following the server's list

  /** More stars may have opened a chain. */
  private _onCSGetStarReward(): void {
    if (this.ctrl) this._refreshOrders();
    else this.logger.info('ctrl is null.');
  }
  private async _refreshOrders(): Promise<void> {
    this.logger.info('refresh main board orders.');
    await this.load();
    this._refreshOrdersByRsp(this.listed);
  }

  /** Orders that are listed keep their cards, and so do those on which the server hasn't answered yet. */
  private _refreshOrdersByRsp(listed: readonly BoardOrder[]): void {
    const { orders, ctrl } = this;
    const left = orders.filter((order) => !order.commit && !listed.some(isOf(order)));
    for (const order of left) {
      orders.splice(orders.indexOf(order), 1);
      order.linkNode?.dismiss();
    }
    for (const entry of listed) {
      if (orders.some((order) => isOf(order)(entry))) continue;
      const order = this._genOrderData(entry);
      if (!order) continue;
      ctrl?.addOrder(order);
      orders.push(order);
    }
    ctrl?.refreshOrderUnlockTips();
  }
}
