/*
 * Builds the popup that tells what the best three regions bring, how long the period still runs,
 * and the rules. RankRewardPop gets the three cells in the order of the places and fills them by
 * index, so swapping them would show a reward under the wrong medal. periodEnd supplies both
 * labels for the time, the countdown and the text for a period being settled. All other texts are
 * fixed and need no code in the popup.
 */
import { activityPanel } from '../../activities/shared/looks.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import type { TextKey } from '../../ui/i18n/languages.ts';
import { closeButton } from '../../ui/widgets/button.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { bodyLook, inset, picture } from '../../ui/widgets/panel.ts';
import { text } from '../../ui/widgets/text.ts';
import { smallRewardItem } from '../../wallet/rewards/rewardItemParts.ts';
import { RankRewardPop } from './RankRewardPop.ts';
import { periodEnd } from './rankParts.ts';

const size = [740, 1310] as const;
/**
 * Shown from top to bottom in this order; each key also serves as the name of its node.
 */
const RULES = [
  i18nKeys.RANK_REWARD_DESC1,
  i18nKeys.RANK_REWARD_DESC2,
  i18nKeys.RANK_REWARD_DESC3,
  i18nKeys.RANK_REWARD_DESC4,
];

/** What the best regions bring, and the rules. */
export default prefab(() => {
  const closeBtn = closeButton();
  // Returns the cell beside the node around it: the popup fills the cell, the panel lays out the
  // node with medal and caption.
  const place = (medal: 'rank/1' | 'rank/2' | 'rank/3', key: TextKey, x: number) => {
    const cell = smallRewardItem('reward', { y: -34, size: [150, 150] });
    const made = node(medal, { x, y: 32 }, [
      cell.node,
      node('medal', { x: -46, y: 78, size: [64, 64] }, [picture(medal)]),
      node(
        'name',
        { x: 28, y: 74, size: [110, 42] },
        text(key, { fontSize: 32, color: colors.brown, overflow: 'shrink' }),
      ),
    ]);
    return { cell, node: made };
  };
  // The columns are 210 apart and a cell is 150 wide, which leaves 60 between neighbours.
  const [first, second, third] = [
    place('rank/1', i18nKeys.RANK_REWARD_RANK_ONE, -210),
    place('rank/2', i18nKeys.RANK_REWARD_RANK_TWO, 0),
    place('rank/3', i18nKeys.RANK_REWARD_RANK_THREE, 210),
  ];
  // The caption in front of the time is anchored at its right edge, at -16, so a longer
  // translation grows to the left and away from the time.
  const time = periodEnd({ x: 110, y: 186 });
  // The upper edge stays at -188 and the rules hang below it, each as high as its wrapped text
  // needs. The inset behind them ends at -376 - 242 = -618, so the four texts and the gaps of 20
  // have 430 to share.
  const rules = node('rules', { y: -188, size: [620, 0], anchor: [0.5, 1] }, [
    make(Layout, { gap: 20 }),
    ...RULES.map((key) =>
      node(key, { size: [620, 0] }, text(key, { ...bodyLook, fontSize: 25, align: 'left', overflow: 'grow' })),
    ),
  ]);
  return node('rank_reward', { size }, [
    make(RankRewardPop, {
      closeBtn,
      spReward1st: first!.cell,
      spReward2nd: second!.cell,
      spReward3rd: third!.cell,
      lbCountDown: time.countDown,
      lbInSettle: time.inSettle,
    }),
    activityPanel({ look: 'rank', size, title: i18nKeys.RANK_RANK_REWARD, closeBtn }, [
      node(
        'cd',
        { x: -16, y: 186, anchor: [1, 0.5] },
        text(i18nKeys.RANK_REWARD_CD, { fontSize: 32, color: colors.brown }),
      ),
      time.node,
      first!.node,
      second!.node,
      third!.node,
      inset('back', { y: -376, size: [660, 484] }),
      node('explain', { y: -166 }, text(i18nKeys.RANK_REWARD_EXPLAIN, { fontSize: 30, color: colors.brown })),
      rules,
    ]),
  ]);
});
