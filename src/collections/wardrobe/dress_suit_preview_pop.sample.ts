import type { Sample } from '../../devtools/page/Sample.ts';
import { DressSuitPreviewPop } from './DressSuitPreviewPop.ts';
import { sampleSuits } from './sampleSuits.ts';

const sample: Sample = (root) => {
  sampleSuits();
  root.getComponent(DressSuitPreviewPop)!.onInit({ suitID: 10 });
};
export default sample;
