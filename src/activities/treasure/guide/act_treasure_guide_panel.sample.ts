import type { Sample } from '../../../devtools/page/Sample.ts';
import { sampleHunt } from '../sampleHunt.ts';
import { ActTreasureGuidePanel } from './ActTreasureGuidePanel.ts';

const sample: Sample = (root) => {
  sampleHunt(0);
  root.getComponent(ActTreasureGuidePanel)!.onInit();
};
export default sample;
