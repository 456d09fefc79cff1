import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { BaseEstateUIBtn } from '../../estate/hud/BaseEstateUIBtn.ts';

/** The way to the sign-in; its dot tells that a day can be claimed. */
export class SevenBtn extends BaseEstateUIBtn {
  static override readonly type = 'ui.SevenBtn';
  override popID: PopupId = PopupId.SEVEN_GIFT;

  protected override _afterLoad(): void {
    this.onEvent(EVT.SEVEN_GIFT_STATUS_CHANGED, () => this.checkShowHide(this._shouldShow));
    this.onEvent(EVT.CHANGE_SEVEN_GIFT_BTN_STATE, () => this.checkShowHide(this._shouldShow));
  }
  protected override _canShow(): boolean {
    return services.sevenGiftModule.isAvailable();
  }
  protected override _afterShown(): void {
    if (this.dot) this.dot.active = services.sevenGiftModule.IsGet();
  }
}
