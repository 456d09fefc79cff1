import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { button, buttonSize, captionLook } from '../../ui/widgets/button.ts';
import { bodyLook, panel, sliced, titleLook } from '../../ui/widgets/panel.ts';
import { priceButton } from '../../ui/widgets/price.ts';
import { text } from '../../ui/widgets/text.ts';
import { EnterSellView } from './EnterSellView.ts';

const size = [620, 620] as const;

export default prefab(() => {
  const icon = make(Sprite);
  const enterBtn = priceButton('enter', { x: -140, y: -215, color: 'green', size: buttonSize.medium }, [
    text(i18nKeys.COMMON_CONFIRM, captionLook('green')),
  ]);
  const cancelBtn = button(
    'cancel',
    { x: 140, y: -215, color: 'blue', size: buttonSize.medium },
    text(i18nKeys.COMMON_CANCEL, captionLook('blue')),
  );
  return panel({ size, title: text(i18nKeys.ENTER_SELL_POP_TITLE, titleLook) }, [
    make(EnterSellView, { cancelBtn, enterBtn, icon }),
    node('cell', { y: 110, size: [210, 210] }, [sliced('ui/cell'), node('icon', { y: 6, size: [160, 160] }, [icon])]),
    node('tip', { y: -75 }, text(i18nKeys.ENTER_SELL_SELL_TIP, { ...bodyLook, fontSize: 30, wrap: 510 })),
    enterBtn.node,
    cancelBtn.node,
  ]);
});
