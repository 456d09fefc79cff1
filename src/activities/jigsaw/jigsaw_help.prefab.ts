import '../../engine/frames/activities.gen.ts';
import '../../engine/frames/jigsaw.gen.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { button, captionLook, closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { bodyLook, inset, panel, picture, sliced, titleLook } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { JigsawHelpPop } from './JigsawHelpPop.ts';
import { PIECE } from './pieceParts.ts';

const size = [690, 930] as const;
const BUTTON = [290, 108] as const;

export default prefab(() => {
  const closeBtn = closeButton();
  const piece = make(Sprite, { frame: 'jigsaw/joker' });
  const itemId = label('', { fontSize: 72, color: colors.white, outline: colors.violet });
  const [badge, left] = [
    label('0', { fontSize: 40, color: colors.white, outline: colors.brown }),
    label('0', { ...bodyLook, fontSize: 40 }),
  ];
  const noBtn = button('no', { x: -158, y: -366, size: BUTTON, color: 'orange' }, [
    text(i18nKeys.JIGSAW_HELP_NO, captionLook('orange', 38)),
  ]);
  const yesBtn = button('yes', { x: 158, y: -366, size: BUTTON, color: 'green' }, [
    text(i18nKeys.JIGSAW_HELP_YES, captionLook('green', 38)),
  ]);
  const subContextView = node('friend', { y: 330, size: [600, 130] });
  return node('jigsaw_help', { size }, [
    make(JigsawHelpPop, {
      closeBtn,
      subContextView,
      piece,
      itemId,
      itemRemainNum1: badge,
      itemRemainNum2: left,
      noBtn,
      yesBtn,
    }),
    panel({ size, title: text(i18nKeys.JIGSAW_HELP_TITLE, titleLook), closeBtn }, [
      node('somebody', { y: 330, size: [120, 120] }, [picture('hud/invite')]),
      subContextView,
      node('words', { y: 226, size: [600, 84] }, [
        text(i18nKeys.JIGSAW_HELP_MSG, { ...bodyLook, fontSize: 33, wrap: 600, overflow: 'shrink' }),
      ]),
      inset('piece', { y: -10, size: [420, 360] }, [
        node('picture', { size: [PIECE, PIECE] }, [piece]),
        node('number', { x: -160, y: 130 }, itemId),
        node('count', { x: 164, y: -134, size: [76, 60] }, [sliced('ui/pill'), node('number', { y: 2 }, badge)]),
      ]),
      node('left', { y: -246 }, [
        node('words', { x: -50, size: [300, 50] }, text(i18nKeys.JIGSAW_HELP_LEFT, { ...bodyLook, fontSize: 32 })),
        node('number', { x: 110 }, left),
      ]),
      noBtn.node,
      yesBtn.node,
    ]),
  ]);
});
