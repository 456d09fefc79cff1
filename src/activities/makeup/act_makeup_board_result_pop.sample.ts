import type { Sample } from '../../devtools/page/Sample.ts';
import { ActMakeupResultPop } from './ActMakeupResultPop.ts';
import { sampleMakeup } from './sampleMakeup.ts';

const sample: Sample = (root) => {
  sampleMakeup(7, true);
  root.getComponent(ActMakeupResultPop)!.onBeforeOpen();
};
export default sample;
