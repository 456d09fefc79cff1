/*
 * Builds the popup that tells a player which rank they reached and holds the rewards to claim for
 * it. Two groups of nodes, one with a cup and one with a tent, stand in the same spot of the
 * panel, and a view stack knows them by name so that one can be shown in place of the other. The
 * labels and cells go two ways: into the tree, where they are drawn, and into the component's
 * fields, through which it can fill them.
 */
import type { Label } from '../../engine/Label.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { breathe, pop, vanish } from '../../engine/motion/clips.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { ViewStack } from '../../ui/views/ViewStack.ts';
import { button, buttonSize, captionLook, closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { inset, picture } from '../../ui/widgets/panel.ts';
import { label, text } from '../../ui/widgets/text.ts';
import { smallRewardItem } from '../../wallet/rewards/rewardItemParts.ts';
import { colours } from '../shared/colours.gen.ts';
import { activityPanel, written } from '../shared/looks.ts';
import { ActBoardResultPop } from './ActBoardResultPop.ts';

const size = [720, 990] as const;
const CELL = 140;

/** The rank in words. */
function place(y: number): { row: ReturnType<typeof node>; number: Label } {
  const look = { fontSize: 54, color: colours.memorial.deep };
  const number = label('', { ...look, fontSize: 72 });
  // In Chinese the row reads 第 2 名, in English No. 2, since the word after the number is empty
  // there. The row starts with no width and grows with its parts.
  const row = node('place', { y, size: [0, 80] }, [
    make(Layout, { kind: 'row', gap: 8, grows: true }),
    node('before', {}, label(textOf(['第', 'No.']), look)),
    node('rank', {}, number),
    node('after', {}, label(textOf(['名', '']), look)),
  ]);
  return { row, number };
}

export default prefab(() => {
  const closeBtn = closeButton();
  const title = label('', written('memorial'));
  const onCup = label('', { fontSize: 92, color: colors.white, outline: 0x8a4b08 });
  // Both rows use the same height because they belong to different views. Each view needs its own,
  // as a node hangs under one parent.
  const [great, plain] = [place(-359), place(-359)];
  const emblem = (name: string, frame: 'activity/rank' | 'activity/memorial') =>
    node(name, { size: [320, 300] }, [
      picture(frame),
      make(Animation, { clips: { breathe: breathe(3) }, playOnLoad: true }),
    ]);
  const top3 = node('top3', {}, [emblem('cup', 'activity/rank'), node('number', { y: 10 }, onCup), great.row]);
  const other = node('other', {}, [emblem('tent', 'activity/memorial'), plain.row]);
  const rewardItems = [0, 1, 2].map((i) => smallRewardItem(`reward_item${i + 1}`, { size: [CELL, CELL] }));
  // Three cells of 140 with two gaps of 16 come to 452, which fits the 600 of the inset around
  // them.
  const boxRewardsLayout = node('rewards', { size: [0, CELL] }, [
    make(Layout, { kind: 'row', gap: 16, grows: true }),
    ...rewardItems.map((cell) => cell.node),
  ]);
  const btnClaim = button('claim', { y: -388, color: 'green', size: buttonSize.large }, [
    text(i18nKeys.COMMON_CLAIM, captionLook('green', 42)),
  ]);
  // A view is picked by its name, and the test of the ranks expects 'top3' for rank 1, so a rename
  // must reach there too.
  const viewStack = make(ViewStack, {
    viewStacks: [
      { name: 'top3', nodes: [top3] },
      { name: 'other', nodes: [other] },
    ],
  });
  return node('act_board_result_pop', { size }, [
    make(ActBoardResultPop, {
      closeBtn,
      lbTitle: title,
      viewStack,
      rankLabel1: onCup,
      rankLabel2: great.number,
      rankLabel3: plain.number,
      boxRewardsLayout,
      rewardItems,
      btnClaim,
    }),
    make(Animation, { clips: { in: pop(0.35), out: vanish(0.25) } }),
    viewStack,
    activityPanel({ look: 'memorial', size, title, closeBtn, figure: node('figure', {}, [top3, other]) }, [
      node('words', { y: 42, size: [600, 50] }, [
        label(textOf(['游园会结束啦！你的名次是：', 'The fair is over! You came in:']), {
          fontSize: 32,
          color: colors.brown,
          overflow: 'shrink',
        }),
      ]),
      inset('prize', { y: -182, size: [600, CELL + 60] }, [boxRewardsLayout]),
      btnClaim.node,
    ]),
  ]);
});
