/*
 * Shows the assembly panel over a partly built estate. `show` takes a view status and returns a
 * function that fills the shared estate manager and then runs the panel's `afterLoaded` and
 * `onBeforeOpen`, so the state stands before either hook is called. The two exports differ only in
 * the view status.
 */
import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { TaskV2Config } from '../../net/schema/gen/config.ts';
import { TaskGraph } from '../data/TaskGraph.ts';
import { ESTATE_VIEW_STATUS } from '../ESTATE_VIEW_STATUS.ts';
import { ownEstate } from '../sampleEstate.ts';
import { AssemblyPanel } from './AssemblyPanel.ts';

/** Of the second chapter some can be built; the first one's box waits. */
const show =
  (viewStatus: ESTATE_VIEW_STATUS): Sample =>
  (root) => {
    ownEstate((unit) => unit < 10);
    const { estateManager } = services;
    estateManager.curStageId = 1;
    const stage = estateManager.getStageById(1)!;
    estateManager.tasks = new TaskGraph();
    // The units at indexes 10 to 13 become tasks 1 to 4, which cost 40, 55, 70 and 85; tasks 2 to
    // 4 name task 1 as their predecessor.
    estateManager.tasks.parseTaskConfig(
      stage.units.slice(10, 14).map(({ unitId, unitName }, i) =>
        TaskV2Config.fromPartial({
          TaskId: String(i + 1),
          PreTaskId: i ? '1' : '',
          TaskName: unitName!,
          UnlockStageId: 1,
          CostNum: 40 + 15 * i,
          TaskUnlock: [{ UnlockUnitId: unitId, UnlockSkinId: 1, UnlockSkinLevel: 1 }],
        }),
      ),
    );
    for (const task of estateManager.getAllTasks())
      estateManager.getUnitStateById(task.taskDef!.TaskUnlock[0]!.UnlockUnitId)!.tasks.push(task);
    // Task 1 comes before the others, so it is marked complete before the statuses are updated.
    estateManager.tasks.completedTaskIds.add('1');
    estateManager.tasks.updateTaskStatus(0);
    for (const skin of stage.getUnitById('arch')!.skins) skin.curLevel = 1;
    stage.getUnitById('arch')!.isRewardClaimed = true;
    estateManager.viewStatus = viewStatus;
    const panel = root.getComponent(AssemblyPanel)!;
    panel.afterLoaded();
    panel.onBeforeOpen();
  };
export default show(ESTATE_VIEW_STATUS.TASK);
export const skins = show(ESTATE_VIEW_STATUS.DECORATE);
