import type { Sample } from '../../devtools/page/Sample.ts';
import { i18n } from '../i18n/i18n.ts';
import { i18nKeys } from '../i18n/i18nKeys.ts';
import { CommonNoticePop } from './CommonNoticePop.ts';

const show =
  (lines: number, height: number): Sample =>
  (root) => {
    const tip = i18n.t(i18nKeys.COMMON_CROWNED_AND_CLICK_TO_RELOGIN_MSG);
    const content = Array.from({ length: lines }, (_, i) => `${i + 1}. ${tip}`).join('\n');
    const title = i18n.t(i18nKeys.SETTING_USER_CONTRACT);
    root.getComponent(CommonNoticePop)!.onInit({ param: { title, content, height } });
  };

export default show(25, 1020);
export const short = show(2, 720);
