import type { Sample } from '../../../devtools/page/Sample.ts';
import { sampleHunt } from '../sampleHunt.ts';
import { ActTreasureLotteryInfoPop } from './ActTreasureLotteryInfoPop.ts';

const sample: Sample = (root) => {
  sampleHunt(2);
  root.getComponent(ActTreasureLotteryInfoPop)!.onInit();
};
export default sample;
