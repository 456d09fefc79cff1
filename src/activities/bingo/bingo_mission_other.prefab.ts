import '../../engine/frames/store.gen.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { BingoTaskType } from '../../net/schema/enums.ts';
import { numberBar } from '../../ui/widgets/bars.ts';
import { BingoMissionElementOther } from './BingoMissionElementOther.ts';
import { missionRow } from './missionRow.ts';

/** A mission that goes by what the player does anyway. */
export default prefab(() => {
  const icon = make(Sprite);
  const progress = numberBar('progress', { x: -48, y: -28, size: [316, 40] });
  return missionRow(
    (common) =>
      make(BingoMissionElementOther, {
        ...common,
        progress,
        icon,
        icons: {
          [BingoTaskType.BingoTaskDailySign]: 'hud/signin',
          [BingoTaskType.BingoTaskPowerCount]: 'property/3-2',
          [BingoTaskType.BingoTaskDiamondConsume]: 'property/5-2',
          [BingoTaskType.BingoTaskTypeCrystalConsume]: 'property/1-2',
          [BingoTaskType.BingoTaskTypeStarNum]: 'property/2-2',
          [BingoTaskType.BingoTaskTypeMergeProduce]: 'hud/producers',
          [BingoTaskType.BingoTaskTypePay]: 'hud/packs',
        },
      }),
    [node('icon', { x: -282, size: [92, 92] }, [icon]), progress.node],
  );
});
