import type { FrameName } from '../../engine/frames.gen.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { countDown } from '../../ui/widgets/bars.ts';
import { button, buttonSize, captionLook, closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { inset, picture } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { activityPanel } from '../shared/looks.ts';
import { ActBoardAnnouncePop } from './ActBoardAnnouncePop.ts';

const size = [720, 1000] as const;

/** What one finds there: from the tent to the prizes. */
const things: readonly FrameName[] = ['thing/201-1', 'thing/203-3', 'thing/205-4', 'thing/116-1', 'thing/116-4'];

export default prefab(() => {
  const closeBtn = closeButton();
  const goto = button('goto', { y: -400, color: 'green', size: buttonSize.large }, [
    ...text(i18nKeys.COMMON_GO_NOW, captionLook('green', 44)),
  ]);
  const cd = countDown('time', { y: -285 });
  const words = textOf([
    '庄园里来了一座游园会！\n在那里合成，不消耗体力。\n用勋章攒积分，把奖品都带回家！',
    'A fair has come to the estate!\nMerging there costs no energy.\nCollect medals and win the prizes!',
  ]);
  return node('act_board_announce', { size }, [
    make(ActBoardAnnouncePop, { closeBtn, goto, cd }),
    activityPanel({ look: 'memorial', size, title: i18nKeys.ACT_BOARD_TITLE, closeBtn }, [
      node('words', { y: 5, size: [620, 160] }, [
        ...label(words, { fontSize: 34, lineHeight: 50, color: colors.brown, overflow: 'shrink', wrap: 620 }),
      ]),
      inset('things', { y: -160, size: [620, 140] }, [
        ...things.map((frame, i) => node(frame, { x: (i - 2) * 116, size: [96, 96] }, [picture(frame)])),
      ]),
      cd.node,
      goto.node,
    ]),
  ]);
});
