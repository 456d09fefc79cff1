import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { BaseEstateUIBtn } from '../../estate/hud/BaseEstateUIBtn.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';

/** The way to the growth fund. */
export class GrowthFundEntrance extends BaseEstateUIBtn {
  static override readonly type = 'GrowthFundEntrance';
  override popID: PopupId = PopupId.GROWTH_FUND_POP;

  protected override _afterLoad(): void {
    this.onEvent(EVT.GROWTH_FUND_INFO_UPDATE, () => this.checkShowHide(this._shouldShow));
    this.onEvent(EVT.GROWTH_FUND_RED_DOT_UPDATE, this._afterShown);
  }
  protected override _canShow(): boolean {
    return services.moduleManager.growthFundModule?.isAvailable ?? false;
  }
  protected override _afterShown(): void {
    if (this.dot) this.dot.active = services.moduleManager.growthFundModule?.isRedDot ?? false;
  }
  protected override _afterClicked(): void {
    AutoGenReportManger.genUserTrackReport(PAGE_TYPE.PAGE_TYPE_120, USER_ACTION_TYPE.USER_ACTION_TYPE_308);
  }
}
