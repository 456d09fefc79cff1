import type { Sample } from '../../../devtools/page/Sample.ts';
import { sampleHunt } from '../sampleHunt.ts';
import { ActTreasureLotteryExchangeConfirmPop } from './ActTreasureLotteryExchangeConfirmPop.ts';

const sample: Sample = (root) => {
  sampleHunt(2);
  root.getComponent(ActTreasureLotteryExchangeConfirmPop)!.onInit({ param: { num: 10 } });
};
export default sample;
