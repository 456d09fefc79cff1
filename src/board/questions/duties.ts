import { services } from '../../core/services.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import type { OrderData } from '../../orders/OrderData.ts';
import type { Thing } from '../Thing.ts';

/** One required thing on an order card: it counts the things on the board that it can have. */
export interface DutyView {
  changeLinkedThing(thing: Thing, add: boolean): void;
}

function ordersOf(boardId: BOARD_ID): (OrderData | null)[] {
  const { moduleManager, passportManager } = services;
  if (boardId === BOARD_ID.MAIN)
    return [...moduleManager.orderModule.orders, passportManager.order, moduleManager.actTreasureModule.curTaskOrder];
  if (boardId === BOARD_ID.MAKEUP) return moduleManager.actMakeupBoardModule.orders;
  return [];
}

/** The elements on a board's order cards that ask for a kind. An order that was handed in asks for nothing more. */
export const dutiesFor = (boardId: BOARD_ID, kindId: number): DutyView[] =>
  ordersOf(boardId).flatMap((order) =>
    !order?.orderAttr || order.commit
      ? []
      : order.orderAttr.orders.flatMap(({ id }, i) => (id === kindId && order.linkNode_E[i]) || []),
  );
