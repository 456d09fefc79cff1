import { services } from '../core/services.ts';
import type { Sample } from '../devtools/page/Sample.ts';
import { fillThings, sampleRewards } from './rewards/sampleRewards.ts';

const show =
  (count: number): Sample =>
  () => {
    fillThings();
    services.effectLayer!.playCommonReward(sampleRewards.slice(0, count));
  };

export default show(3);
export const empty = show(0);
export const one = show(1);
export const five = show(5);
export const full = show(10);
/** two pages */
export const long = show(11);
