import { BaseComponent } from '../../core/BaseComponent.ts';
import { E_curView } from '../../core/E_curView.ts';
import { services } from '../../core/services.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import type { PassSlot } from '../../orders/OrderContent.ts';
import type { OrderData } from '../../orders/OrderData.ts';
import { PassportOrderTray } from './PassportOrderTray.ts';

/** The place of the season pass on the order bar. */
export class PassportOrderContent extends BaseComponent implements PassSlot {
  static override readonly type = 'ui.PassportOrderContent';
  pfTray!: Prefab;
  pfElem!: Prefab;
  private _host!: Node;

  setHost(node: Node): void {
    this._host = node;
  }

  addOrder(order: OrderData): void {
    this._host.add(this.pfTray.build()).getComponent(PassportOrderTray)!.arrive(order, this.pfElem);
    const { dataManager } = services;
    if (dataManager.curView === E_curView.Merge) this.refreshOrder(order);
    else dataManager.changeCacheOrderRefresh(order);
  }
  refreshOrder(order: OrderData | null = services.passportManager.order): void {
    for (const element of order?.linkNode_E ?? []) element.initializeOrder();
  }
  totalSort(): void {
    if (services.passportManager.order) this._host.findComponent(PassportOrderTray)?.node.setSiblingIndexToFirst();
  }
}
