import '../../engine/frames/activities.gen.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { bodyLook, inset, panel, picture, titleLook } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { JigsawSubContextPopup } from './JigsawSubContextPopup.ts';

const size = [730, 1020] as const;
const VIEW = [650, 850] as const;

export default prefab(() => {
  const closeBtn = closeButton();
  const lbTitle = label('', titleLook);
  const subContextView = node('friends', { size: VIEW });
  const nobody = node('nobody', {}, [
    node('picture', { y: 90, size: [190, 190] }, [picture('hud/invite')]),
    node('words', { y: -80, size: [540, 150] }, [
      text(i18nKeys.JIGSAW_FRIENDS_MSG, {
        ...bodyLook,
        fontSize: 34,
        lineHeight: 48,
        color: colors.soft,
        wrap: 540,
      }),
    ]),
  ]);
  return node('jigsaw_friends', { size }, [
    make(JigsawSubContextPopup, { closeBtn, lbTitle, subContextView, nobody }),
    panel({ size, title: lbTitle, closeBtn }, [inset('view', { y: -20, size: VIEW }, [nobody, subContextView])]),
  ]);
});
