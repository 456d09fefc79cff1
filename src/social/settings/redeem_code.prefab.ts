import { make, node, prefab } from '../../engine/prefab.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { button, buttonSize, captionLook, closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { bodyLook, panel, picture, titleLook } from '../../ui/widgets/panel.ts';
import { text } from '../../ui/widgets/text.ts';
import { textField } from '../../ui/widgets/textField.ts';
import { RedeemCodePop } from './RedeemCodePop.ts';

const size = [640, 640] as const;

export default prefab(() => {
  const closeBtn = closeButton();
  const hint = text(i18nKeys.REDEEM_CODE_INPUT_CODE_TIPS, { fontSize: 30, color: colors.soft, overflow: 'shrink' });
  const edtCode = textField('input', { y: 22, size: [500, 92], fontSize: 40, maxLength: 32 }, hint);
  const send = button(
    'send',
    { color: 'green', size: buttonSize.large, y: -118 },
    text(i18nKeys.REDEEM_CODE_SEND, captionLook('green', 42)),
  );
  return node('redeem_code', { size }, [
    make(RedeemCodePop, { closeBtn, send, edtCode }),
    panel({ size, title: text(i18nKeys.REDEEM_CODE_TITLE, titleLook), closeBtn }, [
      node('gift', { y: 162, size: [150, 150] }, [picture('icon/gift')]),
      edtCode.node,
      send.node,
      node('tip', { y: -236, size: [520, 76] }, [
        text(i18nKeys.REDEEM_CODE_GUIDE_TIP, { ...bodyLook, color: colors.soft, wrap: 520, overflow: 'shrink' }),
      ]),
    ]),
  ]);
});
