/*
 * Sets up the order bar for the sample page with a small board and made-up orders. The show
 * function turns lists of wishes into a sample, and the thanks sample builds on it. Each order
 * goes both to the order module and to the bar.
 */
import { BoardData } from '../board/BoardData.ts';
import { services } from '../core/services.ts';
import type { Sample } from '../devtools/page/Sample.ts';
import { BOARD_ID, PropertyType, UniPropType } from '../net/schema/enums.ts';
import { UniProp } from '../net/schema/gen/gamesrv.ts';
import { fillThings } from '../wallet/rewards/sampleRewards.ts';
import { OrderAttr, OrderDetail } from './OrderAttr.ts';
import { OrderContent } from './OrderContent.ts';
import { OrderData } from './OrderData.ts';
import { CardMotion } from './OrderTray.ts';

/**
 * The index is the cell: kind 301 lies on cells 0 and 1, kind 602 on cell 2.
 */
const ON_BOARD = [301, 301, 602];

/** Guests with their wishes, as pairs of a thing and how many of it; some of them lie on the board. */
const show =
  (...wishes: (readonly [kind: number, count: number])[][]): Sample =>
  (root) => {
    fillThings();
    const { dataManager, moduleManager, thingManager } = services;
    dataManager.addBoardData(new BoardData(BOARD_ID.MAIN, 62));
    for (const [cell, kind] of ON_BOARD.entries())
      dataManager.putThing(thingManager.createThing(BOARD_ID.MAIN, kind, cell)!);
    root.show();
    const bar = root.findComponent(OrderContent)!;
    for (const [i, wish] of wishes.entries()) {
      // The pay grows with the position, 5, 14, 23, so that cards can be told apart.
      const pay = UniProp.fromPartial({
        Type: UniPropType.UniPropTypeProperty,
        ID: PropertyType.Crystal,
        Num: 5 + 9 * i,
      });
      const attr = new OrderAttr(i + 1, [pay], 0);
      attr.orders.push(...wish.map(([kind, count]) => new OrderDetail(kind, count)));
      const order = new OrderData();
      order.init(attr, i + 1);
      moduleManager.orderModule.orders.push(order);
      bar.addOrderEx(order);
    }
  };

/**
 * The board has enough for the first card alone: the second lacks 604, the third 605.
 */
export default show(
  [[301, 2]],
  [
    [602, 1],
    [604, 3],
  ],
  [[605, 1]],
);
export const long = show(
  [[301, 1]],
  [[602, 1]],
  [
    [301, 2],
    [602, 1],
  ],
  [[303, 4]],
  [
    [603, 1],
    [304, 10],
  ],
);
/** nobody is there, and the next guests come with more stars */
export const empty: Sample = (root) => {
  fillThings();
  root.show();
  // Set before the refresh, so that the tip can show it.
  services.moduleManager.orderModule.newOrdersUnlockStarNum = 8;
  root.findComponent(OrderContent)!.refreshOrderUnlockTips();
};
/** a guest says thanks, again and again */
export const thanks: Sample = async (root) => {
  await show([[602, 1]])(root);
  const { linkNode } = services.moduleManager.orderModule.orders[0]!;
  const again = () => {
    // With no cells nothing flies, so the wait for the flights ends at once.
    linkNode!.thank([]);
    linkNode!.playAni(CardMotion.LEAVE);
    // Schedules itself anew, leaving the card time to finish before the next round.
    linkNode!.scheduleOnce(again, 2);
  };
  linkNode!.scheduleOnce(again, 1);
};
