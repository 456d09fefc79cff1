import { Feature } from '../core/Feature.ts';
import { PopupId } from '../core/PopupId.ts';
import type { Sample } from '../devtools/page/Sample.ts';
import { i18n } from './i18n/i18n.ts';
import { i18nKeys } from './i18n/i18nKeys.ts';
import type { TextKey } from './i18n/languages.ts';
import { LightTips } from './LightTips.ts';
import lightTips from './light_tips.prefab.ts';
import { PopupManager } from './PopupManager.ts';

/** The hint dialog over another popup, a third one that never finishes loading, and a toast. */
const sample: Sample = async (root) => {
  const manager = root.getComponent(PopupManager)!;
  const store = manager.configs.find(({ id }) => id === PopupId.STORE)!;
  Object.assign(store, { prefabUUID: PopupId.BAG, prefabFeature: new Feature() });
  await manager.open(PopupId.BAG);
  manager.open(PopupId.STORE);
  const button = (key: TextKey) => ({ active: true, icon: '', name: i18n.t(key), func: () => {} });
  await manager.open(PopupId.REFRESH_CONFIRM, {
    data: {
      param: [
        i18n.t(i18nKeys.ENTER_SELL_POP_TITLE),
        { type: 2, tip: i18n.t(i18nKeys.ENTER_SELL_SELL_TIP) },
        button(i18nKeys.COMMON_CONFIRM),
        button(i18nKeys.COMMON_CANCEL),
      ],
    },
  });
  const toast = root.parent!.add(lightTips.build());
  toast.y = 420;
  toast.getComponent(LightTips)!.show(i18n.t(i18nKeys.MERGE_BAG_FULL_MSG));
};
export default sample;
