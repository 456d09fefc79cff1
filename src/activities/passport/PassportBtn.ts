import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Bar } from '../../engine/ui/Bar.ts';
import { BaseEstateUIBtn } from '../../estate/hud/BaseEstateUIBtn.ts';
import { UserGuidesType } from '../../net/schema/enums.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';

/** The way to the season pass, with its level. */
export class PassportBtn extends BaseEstateUIBtn {
  static override readonly type = 'ui.PassportBtn';
  override popID: PopupId = PopupId.PASSPORT;
  curLevel!: Label;
  levelProgress!: Bar;

  protected override _afterLoad(): void {
    this.onEvent(EVT.PASSPORT_DATA_UPDATED, this._updateData);
    services.moduleManager.funUnlockModule?.addUnlockNode(UserGuidesType.PassportUnlock, this.node);
    this._updateData();
  }
  protected override _canShow(): boolean {
    return services.passportManager.available;
  }
  protected override _afterShown(): void {
    this._updateData();
  }
  private _updateData(): void {
    const { curLevel, curScore, hadOpen, hasReward, maxLevel, maxScore } = services.passportManager;
    this.curLevel.text =
      curLevel < maxLevel ? i18n.t(i18nKeys.NEW_PROD_LEVEL_NUM, curLevel) : i18n.t(i18nKeys.PASSPORT_FULL);
    this.levelProgress.progress = maxScore ? curScore / maxScore : 0;
    if (this.dot) this.dot.active = hasReward || !hadOpen;
  }
  protected override _afterClicked(report = true): void {
    super._afterClicked(report);
    AutoGenReportManger.genUserTrackReport(
      PAGE_TYPE.PAGE_TYPE_509,
      USER_ACTION_TYPE.USER_ACTION_TYPE_4,
      TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_3,
    );
  }
}
