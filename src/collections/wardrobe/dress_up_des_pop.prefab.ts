import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { button, buttonSize, captionLook, closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { inset, panel, picture, titleLook } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { DressUpDesPop } from './DressUpDesPop.ts';

const size = [680, 760] as const;

export default prefab(() => {
  const closeBtn = closeButton();
  const icon = make(Sprite);
  const suitName = label('', { fontSize: 42, color: colors.violet, overflow: 'shrink' });
  const suitDes = text(i18nKeys.ROLE_DRESS_GOTO_TIPS, { fontSize: 32, color: colors.brown, wrap: 540 });
  const look = captionLook('green', 40);
  const goto = button('goto', { y: -280, color: 'green', size: buttonSize.large }, [
    text(i18nKeys.ROLE_DRESS_GO_PREVIEW, look),
  ]);
  return node('dress_up_des_pop', { size }, [
    make(DressUpDesPop, { closeBtn, icon, suitName, suitDes, goto }),
    panel({ size, title: text(i18nKeys.ROLE_DRESS_SUIT_TIP, titleLook), closeBtn }, [
      inset('stage', { y: 150, size: [600, 310] }, [
        node('rays', { size: [290, 290], opacity: 150 }, [picture('reward/rays')]),
        node('icon', { scale: 1.9 }, [icon]),
      ]),
      node('name', { y: -46, size: [580, 56] }, suitName),
      node('words', { y: -140, size: [560, 120] }, suitDes),
      goto.node,
    ]),
  ]);
});
