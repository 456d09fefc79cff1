import type { Sample } from '../../devtools/page/Sample.ts';
import { RewardItem } from './RewardItem.ts';
import rewardItem from './reward_item.prefab.ts';
import { fillThings, sampleRewards } from './sampleRewards.ts';

/** All kinds of rewards beside each other. */
const show =
  (factor: number, hideAmount = false): Sample =>
  (root) => {
    fillThings();
    const all = [root, ...sampleRewards.slice(1).map(() => root.parent!.add(rewardItem.build()))];
    for (const [i, cell] of all.entries()) {
      Object.assign(cell, { x: ((i % 4) - 1.5) * 190, y: 330 - Math.floor(i / 4) * 230 });
      const item = cell.getComponent(RewardItem)!;
      item.showBg();
      const prop = sampleRewards[i]!;
      if (factor) item.setUniProp({ ...prop, Num: prop.Num * factor }, hideAmount);
    }
  };

export default show(1);
export const long = show(1000);
export const short = show(1, true);
export const empty = show(0);
