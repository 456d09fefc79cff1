import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { BaseEstateUIBtn } from '../../estate/hud/BaseEstateUIBtn.ts';

/** Opens the advert collection. */
export class AdActiveBtn extends BaseEstateUIBtn {
  static override readonly type = 'ui.AdActiveBtn';
  override popID = PopupId.AD_ACTIVE;

  protected override _afterLoad(): void {
    this.checkShowHide(true);
    this.onEvent(EVT.CS_GET_ADVERT_COLLECTION_RSP, () => this._shouldShow && this.checkShowHide(true));
  }
  protected override _canShow(): boolean {
    return services.adActiveModule.isBtnAvailable();
  }
  protected override _afterShown(): void {
    if (this.dot) this.dot.active = services.adActiveModule.isDot();
  }
}
