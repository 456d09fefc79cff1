/*
 * Shows the card in two states: for a player of Beijing who goes to Shanghai next, and for one
 * without a region.
 */
import type { Sample } from '../../devtools/page/Sample.ts';
import { CNRegion } from '../../net/schema/enums.ts';
import { RankMyCardPop } from './RankMyCardPop.ts';

const show =
  (areaId: CNRegion, nextAreaId: CNRegion): Sample =>
  (root) =>
    root.getComponent(RankMyCardPop)!.onInit({ areaId, nextAreaId, areaCanChange: true, contribution: 14 });

export default show(CNRegion.BEI_JIN, CNRegion.SHANG_HAI);
/**
 * The contribution is 14 here too; only the regions differ from the default sample.
 */
export const none = show(CNRegion.REGION_UNKNOWN, CNRegion.REGION_UNKNOWN);
