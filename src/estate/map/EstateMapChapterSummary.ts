/*
 * Turns a stage's units into the sign's numbers: a repair count as text, and the stars earned
 * against those attainable as both text and bar.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Label } from '../../engine/Label.ts';
import type { Progress } from '../../engine/ui/Progress.ts';
import { EstateUnitType } from '../../net/schema/configEnums.ts';
import { TaskStatus } from '../data/TaskItem.ts';
import type { UserEstateStageInfo } from '../data/UserEstateStageInfo.ts';

/** The sign of a stage: what of it is repaired, and its stars. */
export class EstateMapChapterSummary extends BaseComponent {
  static override readonly type = 'estate.EstateMapChapterSummary';
  lbChapterTitle!: Label;
  lbRepairProgress!: Label;
  lbStarProgress!: Label;
  pbStarProgress!: Progress;

  setData({ stageName, units }: UserEstateStageInfo): void {
    const broken = units.filter(({ unitType }) => unitType === EstateUnitType.Repair);
    const repairs = broken.length ? broken : units; // a stage without any counts all that is built there
    // getTask serves as a test here: a unit counts as repaired once it has a completed task, so 3
    // such units of 27 read "3/27".
    const repaired = repairs.filter((unit) => unit.getTask((task) => task.taskStatus === TaskStatus.Completed));
    const skins = units.flatMap((unit) => unit.skins);
    const got = skins.reduce((sum, skin) => sum + skin.getLevelTotalRewardStar(skin.curLevel), 0);
    const total = skins.reduce((sum, skin) => sum + skin.getLevelTotalRewardStar(skin.maxLevel), 0);
    this.lbChapterTitle.text = stageName ?? '';
    this.lbRepairProgress.text = `${repaired.length}/${repairs.length}`;
    this.lbStarProgress.text = `${got}/${total}`;
    // Without skins the total is 0, and 0 / 0 would hand the bar NaN; 6 of 102 stars fill it to
    // about 0.06.
    this.pbStarProgress.progress = total ? got / total : 0;
  }
}
