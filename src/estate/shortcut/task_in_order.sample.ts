import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { EstateUnitType } from '../../net/schema/configEnums.ts';
import { EstateUnitConfig, TaskV2Config } from '../../net/schema/gen/config.ts';
import { TaskItem } from '../data/TaskItem.ts';
import { parseEstateUnitCfg } from '../data/tables.ts';
import { TaskInOrderHandler } from './TaskInOrderHandler.ts';

const show =
  (UnitType: EstateUnitType): Sample =>
  (root) => {
    const unit = {
      StageId: 1,
      ChapterId: 1,
      UnitId: 'arch',
      UnitType,
      Skins: [{ SkinId: 1, LevelConfigs: [{ Level: 1 }] }],
    };
    services.estateManager.id2StageInfoMapping = parseEstateUnitCfg([EstateUnitConfig.fromPartial(unit)], []);
    const task = new TaskItem('1002');
    const TaskUnlock = [{ UnlockUnitId: 'arch', UnlockSkinId: 1, UnlockSkinLevel: 1 }];
    task.taskDef = TaskV2Config.fromPartial({ UnlockStageId: 1, TaskUnlock });
    root.getComponent(TaskInOrderHandler)!.task = task;
  };
export default show(EstateUnitType.Decorate);
export const repair = show(EstateUnitType.Repair);
