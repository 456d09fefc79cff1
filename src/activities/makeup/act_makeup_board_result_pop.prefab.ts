/*
 * Builds the popup shown when the activity is over: an emblem that breathes, a line of text, a
 * scrolling list of rewards and the claim button.
 */
import '../../engine/frames/activities.gen.ts';
import { Mask } from '../../engine/Mask.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { breathe } from '../../engine/motion/clips.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { button, buttonSize, captionLook, closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { inset, panel, titleLook } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { RewardLines } from '../shared/RewardLines.ts';
import prLine from '../shared/reward_line.prefab.ts';
import { ActMakeupResultPop } from './ActMakeupResultPop.ts';

const size = [740, 1180] as const;
/**
 * The visible part of the list. Its inset is 16 wider and 12 higher, which leaves a rim of 8 at
 * the sides and 6 above and below.
 */
const VIEW = [660, 508] as const;

export default prefab(() => {
  // These parts are made before the tree because the popup component and the tree must hold the
  // same instances.
  const closeBtn = closeButton();
  const title = label('', titleLook);
  const btnClaim = button('claim', { y: -478, color: 'green', size: buttonSize.large }, [
    text(i18nKeys.COMMON_CLAIM, captionLook('green', 44)),
  ]);
  const emblem = make(Sprite);
  const rewards = make(RewardLines, { prLine });
  // Starts with no height and grows with its rows. Anchored at its top edge and placed at 508 / 2
  // = 254, the top of the view, it grows downwards; a centred anchor would push the first rows out
  // above.
  const list = node('list', { y: VIEW[1] / 2, size: [VIEW[0], 0], anchor: [0.5, 1] }, [
    make(Layout, { gap: 12, grows: true, padding: { left: 0, right: 0, top: 12, bottom: 12 } }),
    rewards,
  ]);
  return node('act_makeup_board_result_pop', { size }, [
    make(ActMakeupResultPop, { closeBtn, lbTitle: title, emblem, btnClaim, rewards }),
    panel({ size, title, closeBtn }, [
      node('emblem', { y: 372, size: [320, 300] }, [
        emblem,
        make(Animation, { clips: { breathe: breathe(3) }, playOnLoad: true }),
      ]),
      node('words', { y: 196, size: [640, 50] }, [
        label(textOf(['活动结束啦！这些奖励都是你的：', 'It is over! All this is yours:']), {
          fontSize: 34,
          color: colors.brown,
          overflow: 'shrink',
        }),
      ]),
      inset('rewards', { y: -108, size: [VIEW[0] + 16, VIEW[1] + 12] }, [
        node('view', { size: VIEW }, [make(ScrollView, { content: list }), make(Mask), list]),
      ]),
      btnClaim.node,
    ]),
  ]);
});
