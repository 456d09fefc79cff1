import '../../engine/frames/collections.gen.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { countDown } from '../../ui/widgets/bars.ts';
import { button, buttonSize, captionLook, closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { inset, picture } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { AnnounceBingoPop } from './AnnounceBingoPop.ts';
import { twoLooks } from './twoLooks.ts';

const size = [720, 1000] as const;
const WORDS = [
  '幸运宾果开张啦！\n完成任务拿宾果券，翻开卡片就有奖。\n连成一线，再送一份！',
  'Lucky Bingo is open!\nMissions bring tickets, and every card you turn wins.\nFill a line to win even more!',
] as const;

/** Tells of the bingo, with a row of its cells. */
export default prefab(() => {
  const { either, host, panel } = twoLooks();
  const closeBtn = closeButton();
  const goto = button('goto', { y: -400, color: 'green', size: buttonSize.large }, [
    text(i18nKeys.COMMON_GO_NOW, captionLook('green', 44)),
  ]);
  const cd = countDown('time', { y: -285 });
  const prizes = ['money/diamond', 'prop_icon/prop_4_6_1', 'box_icon/kp_bx_03'] as const;
  return node('announce_bingo', { size }, [
    make(AnnounceBingoPop, { closeBtn, goto, cd, host }),
    host,
    panel({ size, title: ['幸运宾果', 'Lucky Bingo'], closeBtn }, [
      node('words', { y: 5, size: [620, 160] }, [
        label(textOf(WORDS), { fontSize: 34, lineHeight: 50, color: colors.brown, overflow: 'shrink', wrap: 620 }),
      ]),
      inset('cells', { y: -160, size: [620, 140] }, [
        ...[0, 1, 2, 3, 4].map((i) => {
          const prize = i % 2 ? undefined : prizes[i / 2];
          return node('cell', { x: (i - 2) * 116, size: [112, 112] }, [
            ...either(prize ? ['bingo/face_1', 'bingo/face_2'] : ['bingo/back_1', 'bingo/back_2']),
            ...(prize ? [node('prize', { y: 3, size: [80, 80] }, [picture(prize)])] : []),
          ]);
        }),
      ]),
      cd.node,
      goto.node,
    ]),
  ]);
});
