import type { Sample } from '../../devtools/page/Sample.ts';
import { MakeUpPassportBoxInfoPop } from './MakeUpPassportBoxInfoPop.ts';
import { sampleMakeup } from './sampleMakeup.ts';

const sample: Sample = (root) => {
  sampleMakeup(20, true);
  root.getComponent(MakeUpPassportBoxInfoPop)!.onInit({ boxID: 0 });
};
export default sample;
