/*
 * Gives a unit on the stage a skin and level, taken from the command's own fields or from what the
 * current task unlocks. The unit and its data record are both updated, so that the two agree. A
 * missing unit or unlock throws, which also ends a sequence that runs the command.
 */
import { services } from '../../../core/services.ts';
import { appearInLight } from '../../../estate/flows/land.ts';
import type { StoryExecuteContext } from '../../script/StoryExecuteContext.ts';
import { InstantCommand } from '../InstantCommand.ts';

/** Lets a unit wake up in its new look. */
export class EstateUnitSetCommand extends InstantCommand {
  static override readonly type = 'cmd.EstateUnitSetCommand';
  /** the look is the one that the task has built; with several units, `unitId` says which */
  isUsingTaskConfig = false;
  unitId = '';
  skinId = 1;
  level = 1;
  isPlayAppearAnim = false;

  override execute(ctx: StoryExecuteContext): void {
    const [unitId, skinId, level] = this.look(ctx);
    const unit = ctx.estateStageCtrl?.getUnitById(unitId);
    if (!unit) throw new Error(`there is no unit ${unitId}`);
    unit.skinId = skinId;
    unit.level = level;
    const { data } = unit;
    if (data) {
      data.curSkinId = skinId;
      if (data.curSkin) data.curSkin.curLevel = level;
    }
    if (this.isPlayAppearAnim) appearInLight(unit);
  }

  private look({ isInEditor, taskId }: StoryExecuteContext): [unitId: string, skinId: number, level: number] {
    // In the editor the command's own fields count, even when the task's are asked for.
    if (!this.isUsingTaskConfig || isInEditor) {
      this.logger.info('Set with cmd, unit ', this.unitId, this.skinId, this.level);
      return [this.unitId, this.skinId, this.level];
    }
    const unlocks = services.estateManager.getTaskById(taskId!)?.taskDef?.TaskUnlock ?? [];
    // The last unlock of the named unit wins, else the first of all. With unlocks for units 3, 5
    // and 5, '5' picks the third entry and '9' the first.
    const unlock = unlocks.findLast(({ UnlockUnitId }) => String(UnlockUnitId) === this.unitId) ?? unlocks[0];
    if (!unlock) throw new Error(`task ${taskId} builds nothing`);
    const { UnlockUnitId, UnlockSkinId, UnlockSkinLevel } = unlock;
    this.logger.info('Set with config, unit ', UnlockUnitId, UnlockSkinId, UnlockSkinLevel);
    return [String(UnlockUnitId), UnlockSkinId, UnlockSkinLevel];
  }
}
