import type { Sample } from '../../devtools/page/Sample.ts';
import { i18n } from '../i18n/i18n.ts';
import { i18nKeys } from '../i18n/i18nKeys.ts';
import { LightTips } from './LightTips.ts';

const show =
  (lines: () => readonly [string, string?]): Sample =>
  (root) =>
    root.getComponent(LightTips)!.show(...lines());

export default show(() => [i18n.t(i18nKeys.MERGE_BAG_FULL_MSG)]);
export const long = show(() => [
  i18n.t(i18nKeys.ACT_BOARD_ASSET_LOAD_FAILED_MSG),
  i18n.t(i18nKeys.COMMON_BAD_NETWORK_MSG),
]);
