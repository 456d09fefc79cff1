import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { TIME_TYPE } from '../../core/time/TIME_TYPE.ts';
import { BaseEstateUIBtn } from '../../estate/hud/BaseEstateUIBtn.ts';
import { PAGE_TYPE, TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import type { CountDown } from '../../ui/progress/CountDown.ts';
import { BuyProdModule } from './BuyProdModule.ts';

/** The way to the producer packs from the estate. */
export class BuyProdBtn extends BaseEstateUIBtn {
  static override readonly type = 'ui.BuyProdBtn';
  cd!: CountDown;

  private get module() {
    return services.moduleManager.buyProdModule;
  }
  protected override _afterLoad(): void {
    this.onEvent(EVT.BUY_PROD_STATUS_REFRESH, this.refresh);
    this.onEvent(EVT.BUY_PROD_RED_DOT, this.showDot);
  }
  override start(): void {
    this.refresh();
  }
  protected override _canShow(): boolean {
    return BuyProdModule.isAvailable();
  }
  protected override _afterShown(): void {
    this.showDot();
  }
  private showDot(): void {
    if (this.dot) this.dot.active = this.module.isRedDot;
  }

  private refresh(): void {
    const { popupManager } = services;
    this.checkShowHide(true);
    if (this.popID && !BuyProdModule.isAvailable() && popupManager?.isPopupExists(this.popID))
      popupManager.closeById(this.popID);
    if (this.module.cd <= 0) return;
    this.cd.init(TIME_TYPE.SECOND);
    this.cd.set(this.module.cd, () => this.module.sendProducerPackStatusReq());
  }

  protected override _afterClicked(): void {
    this.module.reportShow(TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_3);
    this.module.reportShow(0, PAGE_TYPE.PAGE_TYPE_120, USER_ACTION_TYPE.USER_ACTION_TYPE_307);
    this.module.isRedDot = false;
  }
}
