/*
 * Shows the rewards popup with an end that lies 7500 seconds ahead, which is two hours and five
 * minutes.
 */
import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import { RankRewardPop } from './RankRewardPop.ts';

const sample: Sample = (root) => {
  // Three entries are needed, since with fewer the popup leaves its cells cleared.
  const propertyReward = [60, 40, 20].map((Num) => ({ Type: PropertyType.Diamond, Num }));
  const endTime = services.timeHolder.getTimeSec() + 7500;
  root.getComponent(RankRewardPop)!.onInit({ propertyReward, itemReward: [], endTime });
};
export default sample;
