import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';

/** Brings the order of the season pass onto the order bar, and takes it away when the pass takes none any more. */
export class PassportOrderPlugin {
  init(): void {
    const { eventMgr } = services;
    eventMgr.on(EVT.TRANSITION_COMPLETE, (view) => void (view === E_curView.Merge && this.refreshCurOrders()), this);
    eventMgr.on(EVT.PASSPORT_DATA_UPDATED, this.whenUpdated, this);
    eventMgr.on(EVT.PASSPORT_OVER, this.removeCard, this);
    eventMgr.on(EVT.PASSPORT_MAX_SCORE, this.removeCard, this);
  }
  /** A new day brings new orders, also while the player is at the board. */
  private whenUpdated(): void {
    if (services.dataManager.curView === E_curView.Merge) this.refreshCurOrders();
  }

  refreshCurOrders(): void {
    const { dataManager, moduleManager, passportManager } = services;
    const { available, isMaxLevel, order } = passportManager;
    if (dataManager.isGuide || !available || isMaxLevel || !order || order.linkNode?.isValid) return;
    moduleManager.orderModule.ctrl?.addOrderEx(order);
  }
  private removeCard(): void {
    const { moduleManager, passportManager } = services;
    const card = passportManager.order?.linkNode;
    if (!card?.isValid) return;
    card.dismiss();
    moduleManager.orderModule.ctrl?.refreshOrderUnlockTips();
  }
}
