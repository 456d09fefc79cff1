import type { Sample } from '../../devtools/page/Sample.ts';
import { MakeUpPassportLevelupPop } from './MakeUpPassportLevelupPop.ts';
import { sampleMakeup } from './sampleMakeup.ts';

const sample: Sample = async (root) => {
  sampleMakeup(6, true);
  await Promise.resolve();
  root.getComponent(MakeUpPassportLevelupPop)!.onBeforeOpen();
};
export default sample;
