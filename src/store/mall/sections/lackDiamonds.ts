import { PopupId } from '../../../core/PopupId.ts';
import { services } from '../../../core/services.ts';
import { PropertyType } from '../../../net/schema/enums.ts';
import { AutoGenReportManger } from '../../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '../../../report/gen/codes.ts';
import { i18n } from '../../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../../ui/i18n/i18nKeys.ts';
import { toast } from '../../../ui/tips/toast.ts';

/** Offers the one-time pack while there is one, and then the way to the diamonds. */
export function lackDiamonds(missing: number): void {
  const { dataManager, popupManager, propertyUI } = services;
  if (dataManager.audit) {
    toast(i18nKeys.STORE_NOT_ENOUGH_DIAMOND_MSG);
    return;
  }
  const diamonds = i18n.t(i18nKeys.COMMON_DIAMOND);
  const title = i18n.t(i18nKeys.STORE_LACK_TITLE, diamonds);
  const tip = i18n.t(i18nKeys.STORE_LACK_AND_GOTO_STORE_MSG, missing, diamonds);
  const showTip = () => propertyUI?.propertyTip(title, tip, PropertyType.Diamond);
  if (!dataManager.canOnceBonus) {
    showTip();
    return;
  }
  popupManager?.open(PopupId.ONCE_BONUS, { data: { param: showTip } });
  AutoGenReportManger.genUserTrackReport(
    PAGE_TYPE.PAGE_TYPE_501,
    USER_ACTION_TYPE.USER_ACTION_TYPE_4,
    TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_2,
  );
}
