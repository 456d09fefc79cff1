/*
 * Shows the choice of regions by calling onInit directly, with Shanghai as the region passed in.
 */
import type { Sample } from '../../devtools/page/Sample.ts';
import { CNRegion } from '../../net/schema/enums.ts';
import { RankAreaChangePop } from './RankAreaChangePop.ts';

const sample: Sample = (root) => root.getComponent(RankAreaChangePop)!.onInit({ areaId: CNRegion.SHANG_HAI });
export default sample;
