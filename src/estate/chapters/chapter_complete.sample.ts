/*
 * Shows the popup for a completed chapter with region 1 of a stage: stage 1 by default, and stage
 * 3 as the final one in `last`.
 */
import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { ownEstate } from '../sampleEstate.ts';
import { ChapterCompletePop } from './ChapterCompletePop.ts';

const show =
  (stage: number, isFinal = false): Sample =>
  (root) => {
    ownEstate(() => true);
    const region = services.estateManager.getStageById(stage)!.getRegionById(1)!;
    root.getComponent(ChapterCompletePop)!.onInit({ isFinal, region });
  };

export default show(1);
export const last = show(3, true);
