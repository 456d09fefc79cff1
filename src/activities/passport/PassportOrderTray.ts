import { EVT } from '../../core/EVT.ts';
import { Formatter } from '../../core/Formatter.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { TIME_TYPE } from '../../core/time/TIME_TYPE.ts';
import type { Label } from '../../engine/Label.ts';
import type { Point } from '../../engine/math.ts';
import type { Node } from '../../engine/Node.ts';
import type { Bar } from '../../engine/ui/Bar.ts';
import type { OrderData } from '../../orders/OrderData.ts';
import { CardMotion, OrderTray } from '../../orders/OrderTray.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';

/** The card of the season pass, with its level and the way to its rewards. */
export class PassportOrderTray extends OrderTray {
  static override readonly type: string = 'ui.PassportOrderTray';
  progressNode!: Node;
  orderNode!: Node;
  /** in place of the order when there is none */
  next!: Node;
  progress!: Bar;
  level!: Label;
  home!: ButtonFixed;
  time!: Label;
  /** seconds until the next day's orders */
  private _nextDayCount = 0;

  protected override onLoad(): void {
    super.onLoad();
    this._nextDayCount = Formatter.getTimeToRefreshByS();
    services.timeManager.register(this, TIME_TYPE.SECOND);
    this.home.node.on('click', () => services.popupManager?.open(PopupId.PASSPORT));
    this.onEvent(EVT.PASSPORT_DATA_UPDATED, this._refreshDisp);
  }
  override bind(order: OrderData): void {
    super.bind(order);
    this._refreshDisp();
  }
  protected override onDestroy(): void {
    super.onDestroy();
    services.timeManager.unregister(this, TIME_TYPE.SECOND);
  }
  uniUpdate(seconds: number): void {
    this._nextDayCount -= seconds;
    if (this.next.active && this._nextDayCount > 0) this.time.text = Formatter.formatTimeStr(this._nextDayCount);
  }

  protected override _refreshDisp(): void {
    const { available, curLevel, curScore, maxScore, order } = services.passportManager;
    if (!available) return;
    this.next.active = !order;
    this.orderNode.active = !!order;
    if (!order) return;
    this.progressNode.active = !this._order.complete;
    this.level.text = String(curLevel);
    this.progress.progress = maxScore ? curScore / maxScore : 0;
  }

  protected override _doCommit(places: readonly Point[]): void {
    if (!services.dataManager.isGuide) services.eventMgr.emit(EVT.PASSPORT_ORDER_COMMIT, [this._order, places]);
  }
  protected override _getEff(): void {
    if (!this.card.activeInTree) this.node.active = true;
    this.orderSp.setAnimation(0, '2');
  }
  protected override _beforeApearAnim(): void {
    this.progressNode.active = false;
  }
  protected override _getAnimName(motion: CardMotion): string {
    return motion === CardMotion.LEAVE ? 'anim_renwulan_006_suoxiao2' : 'anim_renwulan_005_fangda2';
  }
}
