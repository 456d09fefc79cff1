import type { UserEstateRegionInfo } from './data/UserEstateRegionInfo.ts';

/** The picture of a unit in one of its looks. */
export const unitPicture = (stageId: number, unitId: string, skinId = 1, level = 1): string =>
  `estate/unit_icon/stage${stageId}/${unitId}_${skinId}_${level}/spriteFrame`;

/** The photograph of a complete chapter. */
export const chapterPicture = ({ stage, regionId }: Pick<UserEstateRegionInfo, 'stage' | 'regionId'>): string =>
  `textures/chapterSnapshoot/jz_${stage.stageId}-${regionId}/spriteFrame`;
