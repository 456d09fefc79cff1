import type { Sample } from '../../devtools/page/Sample.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import type { TipsParam } from '../../ui/popups/TipsParam.ts';
import { TipsPop } from '../../ui/popups/TipsPop.ts';
import { fillAdverts } from './sampleAdverts.ts';

const show =
  (make: () => TipsParam): Sample =>
  (root) =>
    root.getComponent(TipsPop)!.onInit({ param: make() });
const none = { active: false } as const;
const button = (name: string, icon = '') => ({ active: true, icon, name, func: () => {} }) as const;

/** a currency is short */
export default show(() => [
  i18n.t(i18nKeys.STORE_LACK_TITLE, i18n.t(i18nKeys.COMMON_DIAMOND)),
  {
    type: 1,
    tip: i18n.t(i18nKeys.STORE_LACK_AND_GOTO_STORE_MSG, 120, i18n.t(i18nKeys.COMMON_DIAMOND)),
    iconType: PropertyType.Diamond,
  },
  button(i18n.t(i18nKeys.COMMON_GOTO)),
  none,
]);

/** the longest text, and no way out but the button */
export const relogin = show(() => [
  i18n.t(i18nKeys.COMMON_HINT_TITLE),
  { type: 2, tip: i18n.t(i18nKeys.COMMON_CROWNED_AND_CLICK_TO_RELOGIN_MSG) },
  button(i18n.t(i18nKeys.COMMON_CONFIRM)),
  none,
  none,
]);

/** the store's goods are refreshed for a video or for diamonds */
export const pay: Sample = (root) => {
  fillAdverts();
  show(() => [
    i18n.t(i18nKeys.COMMON_REFRESH),
    { type: 3, tip: i18n.t(i18nKeys.STORE_REFRESH_CONFIRM_MSG) },
    none,
    button('×50', '5'),
  ])(root);
};

/** no ticket is left for an advert */
export const tickets = show(() => [
  i18n.t(i18nKeys.COMMON_HINT_TITLE),
  { type: 2, tip: i18n.t(i18nKeys.AD_NOT_ENOUGH_AD_TICKET_MSG) },
  button(i18n.t(i18nKeys.AD_ADD_AD_TICKET), '6'),
  button(i18n.t(i18nKeys.AD_NOT_USE)),
  undefined,
  { active: true },
]);
