/*
 * Builds a popup that explains in four steps how points are earned. Each entry of the table
 * becomes one inset with a picture, an arrow, a second picture and the words beside them. The
 * component has no logic of its own and leans on its base class.
 */
import type { FrameName } from '../../engine/frames.gen.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { type TextPair, textOf } from '../../ui/i18n/textOf.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import { closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { inset, picture } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { activityPanel } from '../shared/looks.ts';

class ScoreWays extends BasePop {
  static override readonly type = 'pop.ScoreWays';
}

const size = [720, 1320] as const;
/**
 * Each step needs two frames, the first shown left of the arrow and the second right of it. The
 * type does not enforce the number, and a third would not be drawn.
 */
const steps: readonly { frames: readonly FrameName[]; words: TextPair }[] = [
  {
    frames: ['thing/201-1', 'thing/203-1'],
    words: ['点帐篷和摩天轮，会跳出好东西。', 'Tap the tent and the big wheel: things tumble out.'],
  },
  {
    frames: ['thing/203-3', 'thing/116-1'],
    words: ['合成到最后，就会变成勋章。', 'Merge them to the end and they turn into medals.'],
  },
  {
    frames: ['thing/304-1', 'thing/207-2'],
    words: ['水晶球叫几号，就给它几号签，有礼物！', 'Give the ball the number it calls for a present.'],
  },
  {
    frames: ['thing/116-1', 'thing/116-2'],
    words: ['点一点勋章得积分；先合成再点，得的更多！', 'Tap a medal to score. Merge first for more!'],
  },
];

/** How the score of the memorial board grows. */
export default prefab(() => {
  const closeBtn = closeButton();
  // The steps sit 200 apart at y 130, -70, -270 and -470, each 184 high, so 16 stay free between
  // them. A fifth would be centred at -670, beyond half of the popup's height of 1320.
  return node('act_board_score_getway_pop', { size }, [
    make(ScoreWays, { closeBtn }),
    activityPanel({ look: 'memorial', size, title: i18nKeys.ACT_BOARD_HOW_TO_SCORE, closeBtn }, [
      ...steps.map(({ frames: [from, to], words }, i) =>
        inset(`step_${i + 1}`, { y: 130 - i * 200, size: [640, 184] }, [
          node('from', { x: -240, size: [100, 100] }, [picture(from!)]),
          node('arrow', { x: -160, angle: 180, size: [30, 42] }, [picture('ui/arrow')]),
          node('to', { x: -80, size: [100, 100] }, [picture(to!)]),
          node('words', { x: 140, size: [310, 140] }, [
            label(textOf(words), {
              fontSize: 30,
              lineHeight: 42,
              color: colors.brown,
              overflow: 'shrink',
              wrap: 310,
            }),
          ]),
        ]),
      ),
    ]),
  ]);
});
