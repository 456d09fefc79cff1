/*
 * Lays out the first five sample rewards in two rows of cells, the upper with amounts and the
 * lower asking for them to be hidden.
 */
import type { Sample } from '../../devtools/page/Sample.ts';
import { MakeUpRewardItem } from './MakeUpRewardItem.ts';
import makeUpReward from './make_up_reward.prefab.ts';
import { fillThings, sampleRewards } from './sampleRewards.ts';

/** Each with its number above, and without one below where it can do without. */
const sample: Sample = (root) => {
  fillThings();
  for (const [i, reward] of sampleRewards.slice(0, 5).entries())
    for (const hidesCount of [false, true]) {
      const cell = root.parent!.add(makeUpReward.build());
      // The columns are centred: i from 0 to 4 gives x from -320 to 320.
      Object.assign(cell, { x: (i - 2) * 160, y: hidesCount ? -250 : 200 });
      cell.getComponent(MakeUpRewardItem)!.setUniProp(reward, hidesCount);
      cell.getComponent(MakeUpRewardItem)!.showBg();
    }
};
export default sample;
