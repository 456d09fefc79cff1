import { Feature } from '../../core/async/Feature.ts';
import { PopupId } from '../../core/PopupId.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { i18n } from '../i18n/i18n.ts';
import { i18nKeys } from '../i18n/i18nKeys.ts';
import type { TextKey } from '../i18n/languages.ts';
import { LightTips } from '../tips/LightTips.ts';
import lightTips from '../tips/light_tips.prefab.ts';
import { PopupManager } from './PopupManager.ts';

/** The hint dialog over another one, a popup that never finishes loading, and a toast. */
const sample: Sample = async (root) => {
  const manager = root.getComponent(PopupManager)!;
  const config = (id: PopupId) => manager.configs.find((config) => config.id === id)!;
  config(PopupId.REFRESH_CONFIRM).allowMultiply = true;
  Object.assign(config(PopupId.STORE), { prefabUUID: PopupId.REFRESH_CONFIRM, prefabFeature: new Feature() });
  const button = (key: TextKey) => ({ active: true, icon: '', name: i18n.t(key), func: () => {} });
  const ask = (title: TextKey, tip: TextKey) =>
    manager.open(PopupId.REFRESH_CONFIRM, {
      data: {
        param: [
          i18n.t(title),
          { type: 2, tip: i18n.t(tip) },
          button(i18nKeys.COMMON_CONFIRM),
          button(i18nKeys.COMMON_CANCEL),
        ],
      },
    });
  await ask(i18nKeys.COMMON_HINT_TITLE, i18nKeys.STORE_REFRESH_CONFIRM_MSG);
  manager.open(PopupId.STORE);
  manager.openedPopupArr[0]!.root!.y = 160; // so that both can be seen
  await ask(i18nKeys.ENTER_SELL_POP_TITLE, i18nKeys.ENTER_SELL_SELL_TIP);
  const toast = root.parent!.add(lightTips.build());
  toast.y = 560;
  toast.getComponent(LightTips)!.show(i18n.t(i18nKeys.MERGE_BAG_FULL_MSG));
};
export default sample;
