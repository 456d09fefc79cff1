/*
 * Builds one line of the score ladder with three backings stacked in the same place, of which the
 * active one tells the state of the level. The tick belongs to the done backing and so comes and
 * goes with it, whereas medal and lock are nodes of their own that the component must switch
 * separately.
 */
import { make, node, prefab } from '../../engine/prefab.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { smallRewardItem } from '../../wallet/rewards/rewardItemParts.ts';
import { band } from '../shared/looks.ts';
import { ActBoardScoreRewardLine } from './ActBoardScoreRewardLine.ts';

const size = [560, 140] as const;
const CELL = 108;

export default prefab(() => {
  // Centres at x -62, 60 and 182 keep the cells clear of the icons at -205.
  const rewards = [0, 1, 2].map((i) =>
    smallRewardItem(`reward_${i + 1}`, { x: (i - 1) * (CELL + 14) + 60, size: [CELL, CELL] }),
  );
  const back = (name: string, parts: Parameters<typeof node>[2]) => node(name, { size }, parts);
  const doingBg = back('doing', [band('memorial')]);
  const todoBg = back('todo', [sliced('ui/cell')]);
  const doneBg = back('done', [
    sliced('ui/panel_inner'),
    node('tick', { x: -205, size: [84, 84] }, [picture('ui/check')]),
  ]);
  const doingIcon = node('medal', { x: -205, size: [96, 96] }, [picture('thing/116-1')]);
  const todoIcon = node('lock', { x: -205, size: [64, 64] }, [picture('ui/padlock')]);
  return node('act_board_score_line', { x: 28, size }, [
    make(ActBoardScoreRewardLine, { rewards, doingIcon, todoIcon, doingBg, todoBg, doneBg }),
    todoBg,
    doingBg,
    doneBg,
    doingIcon,
    todoIcon,
    ...rewards.map((cell) => cell.node),
  ]);
});
