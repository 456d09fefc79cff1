import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { EstateUnitType } from '../../net/schema/configEnums.ts';
import { EstateUnitConfig } from '../../net/schema/gen/config.ts';
import { parseEstateUnitCfg } from '../data/tables.ts';
import { stages } from '../stages.gen.ts';
import { EstateViewCtrl } from './EstateViewCtrl.ts';

/** The units of all stages in the looks that are drawn, of which a player has built some. */
function own(isBuilt: (unit: number) => boolean): void {
  const rows = stages.flatMap(({ units }, stage) =>
    Object.entries(units).map(([UnitId, { chapter, looks }]) => {
      const drawn = Object.keys(looks).map((look) => look.split('_').map(Number) as [number, number]);
      const Skins = [1, 2, 3].map((SkinId) => ({
        SkinId,
        LevelConfigs: drawn.filter(([skin]) => skin === SkinId).map(([, Level]) => ({ Level, RewardStar: 1 })),
      }));
      return EstateUnitConfig.fromPartial({
        ...{ StageId: stage + 1, ChapterId: chapter, UnitId, UnitType: EstateUnitType.Decorate },
        Skins: Skins.filter(({ LevelConfigs }) => LevelConfigs.length),
      });
    }),
  );
  const { estateManager } = services;
  estateManager.curStageId = stages.length;
  estateManager.id2StageInfoMapping = parseEstateUnitCfg(rows, []);
  for (const { units } of estateManager.id2StageInfoMapping.values())
    for (const [i, unit] of units.entries()) {
      if (!isBuilt(i)) continue;
      unit.curSkinId = 1;
      unit.curSkin!.curLevel = unit.curSkin!.maxLevel;
    }
}

const show =
  (isBuilt: (unit: number) => boolean, stageId = 1): Sample =>
  async (root) => {
    own(isBuilt);
    await root.getComponent(EstateViewCtrl)!.estateLoader.loadInitialStageAsync(stageId);
  };

/** All three stages are built; the signposts lead from one to the next. */
export default show(() => true);
export const lake = show(() => true, 2);
export const castle = show(() => true, 3);
export const half = show((unit) => unit % 2 === 0);
export const empty = show(() => false);
