/*
 * Builds the popup of the score ladder: a countdown, the great prize, and below them a scrolling
 * list for the other levels. The list starts empty; the component gets the prefab of a line
 * together with the two scroll helpers, which share the container of the lines. A rail lies inside
 * the scrolled content and its backing outside it, so the rail moves with the lines over a backing
 * that stays put.
 */
import { Mask } from '../../engine/Mask.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { ScrollViewHelperLocate } from '../../ui/scroll/ScrollViewHelperLocate.ts';
import { ScrollViewHelperWithFollower } from '../../ui/scroll/ScrollViewHelperWithFollower.ts';
import { countDown } from '../../ui/widgets/bars.ts';
import { closeButton } from '../../ui/widgets/button.ts';
import { inset, picture, sliced } from '../../ui/widgets/panel.ts';
import { text } from '../../ui/widgets/text.ts';
import { smallRewardItem } from '../../wallet/rewards/rewardItemParts.ts';
import { colours } from '../shared/colours.gen.ts';
import { activityPanel, band } from '../shared/looks.ts';
import { ActBoardScorePop } from './ActBoardScorePop.ts';
import { ActBoardScoreRewards } from './ActBoardScoreRewards.ts';
import linePf from './act_board_score_line.prefab.ts';

const size = [750, 1330] as const;
const VIEW = [660, 600] as const;
const CELL = 120;
const RAIL = -298;

/** The great prize stands over the ladder. */
function great() {
  // The cells stand 136 apart around x 110, at -26, 110 and 246, which leaves the left side to the
  // cup and its name.
  const rewards = [0, 1, 2].map((i) =>
    smallRewardItem(`reward_${i + 1}`, { x: (i - 1) * (CELL + 16) + 110, size: [CELL, CELL] }),
  );
  const huge = make(ActBoardScoreRewards, { rewards });
  const hugeBg = band('memorial');
  const hugeHook = node('done', { x: 290, y: 50, size: [80, 80] }, [picture('ui/check')]);
  const made = node('great_prize', { y: 108, size: [VIEW[0], 160] }, [
    huge,
    node('back', { size: [VIEW[0], 160] }, [hugeBg]),
    node('cup', { x: -235, y: 22, size: [96, 96] }, [picture('thing/116-4')]),
    node('name', { x: -235, y: -48, size: [160, 40] }, [
      text(i18nKeys.ACT_BOARD_FST_REWARD, { fontSize: 30, color: colours.memorial.deep, overflow: 'shrink' }),
    ]),
    ...rewards.map((cell) => cell.node),
    hugeHook,
  ]);
  // Apart from made, the keys must match the component's field names, as they are spread into it
  // below.
  return { made, huge, hugeBg, hugeHook };
}

/** The ladder of the memorial board's score. */
export default prefab(() => {
  const closeBtn = closeButton();
  const cd = countDown('time', { y: 218 });
  const { made, ...prize } = great();

  const lines = node('lines', { size: [VIEW[0], 0] }, [
    make(Layout, { gap: 12, grows: true, padding: { left: 0, right: 0, top: 10, bottom: 10 } }),
  ]);
  // Anchored at its lower edge, so any height it is given extends upwards from the foot.
  const rail = node('rail', { x: RAIL, size: [22, 0], anchor: [0.5, 0] }, [sliced('ui/bar_fill')]);
  // at the foot of the lines, from where the rail grows
  const content = node('content', { y: VIEW[1] / 2, size: [VIEW[0], 0], anchor: [0.5, 1] }, [
    make(Layout, { grows: true }),
    lines,
    node('foot', {}, [rail]),
  ]);
  // The content hangs by its top edge from y 300, the upper edge of the 600 high view, so more
  // lines lengthen it downwards.
  const scroll = make(ScrollView, { content });
  const locate = make(ScrollViewHelperLocate, { scroll, container: lines });
  const follower = make(ScrollViewHelperWithFollower, { container: lines, follower: rail });
  return node('act_board_score', { size }, [
    make(ActBoardScorePop, { closeBtn, cd, ...prize, scroll: locate, follower, linePf }),
    activityPanel({ look: 'memorial', size, title: i18nKeys.ACT_BOARD_TITLE, closeBtn }, [
      cd.node,
      made,
      inset('ladder', { y: -306, size: [VIEW[0] + 16, VIEW[1] + 12] }, [
        node('rail_back', { x: RAIL, size: [26, VIEW[1] - 8] }, [sliced('ui/bar_back')]),
        node('view', { size: VIEW }, [scroll, locate, follower, make(Mask), content]),
      ]),
    ]),
  ]);
});
