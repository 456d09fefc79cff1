/*
 * Shows one task row by itself, filled from a made-up task instead of the config, with a name long
 * enough to wrap.
 */
import { services } from '../../core/services.ts';
import type { Sample } from '../../devtools/page/Sample.ts';
import { TaskV2Config } from '../../net/schema/gen/config.ts';
import { TaskItem } from '../data/TaskItem.ts';
import { ownEstate } from '../sampleEstate.ts';
import { AssemblyEstateItem } from './AssemblyEstateItem.ts';

/** With a name that takes two lines. */
const sample: Sample = (root) => {
  ownEstate(() => false);
  // Set before setData and above the cost of 70, so the row is shown with enough crystals.
  services.dataManager.property.setCrystal(80);
  const task = new TaskItem('2001');
  task.taskDef = TaskV2Config.fromPartial({
    TaskName: 'Lay planks across the brook',
    CostNum: 70,
    UnlockStageId: 1,
    TaskUnlock: [{ UnlockUnitId: 'bridge', UnlockSkinId: 1, UnlockSkinLevel: 1 }],
  });
  root.getComponent(AssemblyEstateItem)!.setData(task);
};
export default sample;
