import type { Sample } from '../../../devtools/page/Sample.ts';
import { sampleHunt } from '../sampleHunt.ts';
import { ActTreasureLotteryPop } from './ActTreasureLotteryPop.ts';

const sample: Sample = (root) => {
  sampleHunt(2);
  root.getComponent(ActTreasureLotteryPop)!.onInit();
};
export default sample;
