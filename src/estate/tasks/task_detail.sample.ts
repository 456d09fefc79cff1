import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { PropertyType, UniPropType } from '../../net/schema/enums.ts';
import { EstateUnitConfig, TaskV2Config } from '../../net/schema/gen/config.ts';
import { TaskItem } from '../data/TaskItem.ts';
import { parseEstateUnitCfg } from '../data/tables.ts';
import { TaskDetailPanel } from './TaskDetailPanel.ts';

const show =
  (crystals: number): Sample =>
  (root) => {
    const { dataManager, estateManager } = services;
    const levels = { SkinId: 1, LevelConfigs: [{ Level: 1, RewardStar: 2 }] };
    const row = EstateUnitConfig.fromPartial({
      StageId: 1,
      ChapterId: 1,
      UnitId: 'bakery',
      UnitType: 2,
      Skins: [levels],
    });
    estateManager.id2StageInfoMapping = parseEstateUnitCfg([row], []);
    dataManager.property.setCrystal(crystals);
    const task = new TaskItem('2005');
    task.taskDef = TaskV2Config.fromPartial({
      TaskName: '生起面包炉',
      CostType: PropertyType.Crystal,
      CostNum: 88,
      UnlockStageId: 1,
      TaskUnlock: [{ UnlockUnitId: 'bakery', UnlockSkinId: 1, UnlockSkinLevel: 1 }],
      Props: [{ Type: UniPropType.UniPropTypeProperty, ID: PropertyType.Gold, Num: 60 }],
    });
    root.getComponent(TaskDetailPanel)!.onInit({ task });
  };

export default show(100);
export const tooFew = show(30);
