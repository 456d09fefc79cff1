/*
 * Defines one decoration, the fountain, with a single skin whose one level rewards one star.
 */
import { EstateUnitType } from '../../src/net/schema/configEnums.ts';
import type { Rows } from './Rows.ts';

export const EstateUnit: Rows<'EstateUnit'> = [
  {
    StageId: 1,
    ChapterId: 1,
    UnitId: 'fountain',
    UnitType: EstateUnitType.Decorate,
    Skins: [{ SkinId: 1, LevelConfigs: [{ Level: 1, RewardStar: 1 }] }],
  },
];
