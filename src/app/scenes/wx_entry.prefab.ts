import { make, prefab } from '../../engine/prefab.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { button, buttonSize, captionLook } from '../../ui/widgets/button.ts';
import { text } from '../../ui/widgets/text.ts';
import { WXEntry } from '../entry/WXEntry.ts';
import { entryParts, entryScene, versionLabel } from './entry.ts';

export default prefab(() => {
  const { boxBg, pbProgress, lbMsg, message, progress, title } = entryParts();
  const { lbVersion, version } = versionLabel();
  const look = captionLook('green');
  const loginBtn = button(
    'login',
    { y: -380, color: 'green', size: buttonSize.large },
    text(i18nKeys.LOGIN_LOGIN_BTN_LABEL, look),
  );
  const entry = make(WXEntry, { loginBtn, lbMsg, lbVersion, pbProgress, boxBg });
  return entryScene('WXEntry', [boxBg, title, message, progress, loginBtn.node, version, entry]);
});
