import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { ActTreasureOrderTray } from './ActTreasureOrderTray.ts';

/** The treasure hunt's place beside the order bar, there while the hunt has a task. */
export class ActTreasureOrderContent extends BaseComponent {
  static override readonly type = 'ui.ActTreasureOrderContent';
  orderTray!: ActTreasureOrderTray;

  protected onLoad(): void {
    services.moduleManager.actTreasureModule.orderContentNode = this.node;
    this.onEvent(EVT.ACT_TREASURE_STATUS_CHANGED, this.refresh);
  }
  protected override onDestroy(): void {
    super.onDestroy();
    const { actTreasureModule } = services.moduleManager;
    if (actTreasureModule.orderContentNode === this.node) actTreasureModule.orderContentNode = null;
  }
  override start(): void {
    this.refresh();
  }

  private refresh(): void {
    const { actTreasureModule } = services.moduleManager;
    const order = actTreasureModule.isOnline ? actTreasureModule.curTaskOrder : null;
    this.node.active = !!order;
    this.orderTray.orderData = order;
  }
}
