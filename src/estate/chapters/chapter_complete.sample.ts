import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { ownEstate } from '../sampleEstate.ts';
import { ChapterCompletePop } from './ChapterCompletePop.ts';

const sample: Sample = (root) => {
  ownEstate(() => true);
  const region = services.estateManager.getStageById(1)!.getRegionById(1)!;
  root.getComponent(ChapterCompletePop)!.onInit({ isFinal: false, region });
};
export default sample;
