import type { Sample } from '../../devtools/page/Sample.ts';
import { ownEstate } from '../sampleEstate.ts';
import { EstateViewCtrl } from './EstateViewCtrl.ts';

const show =
  (isBuilt: (unit: number) => boolean, stageId = 1): Sample =>
  async (root) => {
    ownEstate(isBuilt);
    await root.getComponent(EstateViewCtrl)!.estateLoader.loadInitialStageAsync(stageId);
  };

/** All three stages are built; the signposts lead from one to the next. */
export default show(() => true);
export const lake = show(() => true, 2);
export const castle = show(() => true, 3);
export const half = show((unit) => unit % 2 === 0);
export const empty = show(() => false);
