import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Prefab } from '../../engine/prefab.ts';
import type { ScrollView } from '../../engine/ui/ScrollView.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import type { OrderData } from '../../orders/OrderData.ts';
import { ActMakeupBoardOrderTray } from './ActMakeupBoardOrderTray.ts';

/** The orders of the makeup board, side by side. */
export class ActMakeupBoardOrderContent extends BaseComponent {
  static override readonly type = 'ui.ActMakeupBoardOrderContent';
  orderTray!: Prefab;
  orderElem!: Prefab;
  scroll!: ScrollView;

  protected onLoad(): void {
    this.onEvent(EVT.ADD_NEW_BOARD_ORDERS, ([board, orders]) => {
      if (board === services.moduleManager.actMakeupBoardModule.boardID) for (const order of orders) this.add(order);
    });
    for (const event of ['scroll-began', 'scrolling']) this.scroll.node.on(event, this.cull, this);
  }

  initOrders(): void {
    for (const card of this.node.findComponents(ActMakeupBoardOrderTray)) card.dismiss();
    this.scroll.scrollToOffset({ x: 0 });
    const { lacksOrders, orders } = services.moduleManager.actMakeupBoardModule;
    for (const order of orders) this.add(order);
    if (lacksOrders) this.reload(); // the board may come without them
  }
  /** Has the server tell its orders and the pass anew. */
  private reload(): void {
    const { actMakeupBoardModule: module } = services.moduleManager;
    module.loadOrders(async () => {
      await module.loadSummary();
      if (this.isValid) this.initOrders();
    });
  }
  private add(order: OrderData): void {
    const tray = this.node.add(this.orderTray.build()).getComponent(ActMakeupBoardOrderTray)!;
    tray.whenUnsure = () => this.reload();
    tray.arrive(order, this.orderElem);
    for (const element of order.linkNode_E) element.initializeOrder(BOARD_ID.MAKEUP);
  }

  /** Draws only the cards that can be seen. */
  private cull(): void {
    const left = -this.scroll.offset.x;
    const right = left + this.scroll.node.width;
    for (const { children, width, x } of this.node.children)
      if (children[0]) children[0].active = x <= right && x + width >= left;
  }
}
