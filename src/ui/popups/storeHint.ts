import { services } from '../../core/services.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import { i18n } from '../i18n/i18n.ts';
import { i18nKeys } from '../i18n/i18nKeys.ts';
import { openStore, StorePlace } from '../openStore.ts';
import type { TipsParam } from './TipsParam.ts';

/** Tells what the last purchase lacked, with a button that leads to the store. */
export function storeHint(): TipsParam {
  const { lackTitle, lackTips, lackType } = services.storeModule;
  const isDiamond = lackType === PropertyType.Diamond;
  const goToStore = () => {
    openStore(isDiamond ? StorePlace.DIAMONDS : StorePlace.GOLD);
    const product = isDiamond ? PropertyType.Diamond : PropertyType.Gold;
    AutoGenReportManger.genUserTrackReport(PAGE_TYPE.PAGE_TYPE_201, USER_ACTION_TYPE.USER_ACTION_TYPE_11, 0, product);
    AutoGenReportManger.genUserTrackReport(
      PAGE_TYPE.PAGE_TYPE_110,
      USER_ACTION_TYPE.USER_ACTION_TYPE_4,
      TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_3,
    );
  };
  return [
    lackTitle,
    { type: 1, tip: lackTips, iconType: lackType },
    { active: true, icon: '', name: i18n.t(i18nKeys.COMMON_GOTO), func: goToStore },
    { active: false },
  ];
}
