import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import { closeButton } from '../../ui/widgets/button.ts';
import { bodyLook, inset, panel, titleLook } from '../../ui/widgets/panel.ts';
import { text } from '../../ui/widgets/text.ts';
import { PlayerGroupRes } from './PlayerGroupRes.ts';

class PlayerGroupPop extends BasePop {}

const size = [600, 680] as const;

export default prefab(() => {
  const closeBtn = closeButton();
  return node('player_group', { size }, [
    make(PlayerGroupPop, { closeBtn }),
    panel({ size, title: text(i18nKeys.POP_TITLES_PLAYER_GROUP, titleLook), closeBtn }, [
      inset('code', { y: 30, size: [430, 430] }, [
        node('picture', { size: [390, 390] }, [make(Sprite, { sizeMode: 'custom' }), make(PlayerGroupRes)]),
      ]),
      node('tip', { y: -250, size: [480, 90] }, [
        text(i18nKeys.REDEEM_CODE_GUIDE_TIP, { ...bodyLook, wrap: 480, overflow: 'shrink' }),
      ]),
    ]),
  ]);
});
