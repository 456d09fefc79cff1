import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import { Skeleton } from '../../engine/motion/Skeleton.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import OrderElement from '../../orders/OrderElement.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import type { ActTreasureOrderData } from './ActTreasureOrderData.ts';

/** One task of the treasure hunt beside the orders; it leads to the others. */
export class ActTreasureOrderTray extends BaseComponent {
  static override readonly type = 'ui.ActTreasureOrderTray';
  thingContent!: Node;
  btnGo!: ButtonFixed;
  /** shines while all is there */
  spineEff!: Node;
  OrderElementPrefab!: Prefab;
  /** covers the tray */
  btn!: ButtonFixed;
  /** one for each place, for whatever task comes */
  private readonly elements: OrderElement[] = [];
  private order: ActTreasureOrderData | null = null;

  protected onLoad(): void {
    for (const { node } of [this.btn, this.btnGo]) node.on('click', this.enter, this);
  }
  private enter(): void {
    playSound(AudioName.BUTTON_CLICK);
    services.moduleManager.actTreasureModule.enterActTreasureView();
    AutoGenReportManger.genUserTrackReport(
      PAGE_TYPE.PAGE_TYPE_1009,
      USER_ACTION_TYPE.USER_ACTION_TYPE_4,
      TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_3,
    );
  }

  get orderData(): ActTreasureOrderData | null {
    return this.order;
  }
  /** The same task again is counted anew. */
  set orderData(order: ActTreasureOrderData | null) {
    if (order !== this.order) this.leave();
    this.order = order;
    if (order) this.show(order);
  }

  private leave(): void {
    for (const element of this.elements) {
      element.node.active = false;
      element.changeThingState();
    }
    if (this.order) this.order.linkNode_E = [];
  }
  private show(order: ActTreasureOrderData): void {
    order.linkNode_E = [];
    for (const [i, duty] of order.orderAttr.orders.entries()) {
      this.elements[i] ??= this.thingContent.add(this.OrderElementPrefab.build()).getComponent(OrderElement)!;
      const element = this.elements[i];
      element.node.active = true;
      element.bind(order, duty);
      element.whenOrderUpdated();
      element.initializeOrder();
    }
    const { isComplete } = order;
    if (isComplete && !this.spineEff.active) this.spineEff.getComponent(Skeleton)?.setAnimation(0, '1');
    this.btnGo.node.active = this.spineEff.active = isComplete;
  }
}
