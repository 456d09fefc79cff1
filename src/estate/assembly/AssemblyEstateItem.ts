/*
 * Shows one estate task as a row with its picture, stars and price, and leads the player to the
 * unit it unlocks. setData keeps the task, from which the red dot takes the price and the button
 * takes the unit to go to. The button's click ends by closing the whole assembly popup.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import type { FrameName } from '../../engine/frames.gen.ts';
import type { Label } from '../../engine/Label.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import type { Node } from '../../engine/Node.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { EstateUnitType } from '../../net/schema/configEnums.ts';
import { PathSprite } from '../../ui/pictures/PathSprite.ts';
import type { SizeLimitedScaler } from '../../ui/SizeLimitedScaler.ts';
import type { TaskItem } from '../data/TaskItem.ts';
import { ESTATE_VIEW_STATUS } from '../ESTATE_VIEW_STATUS.ts';
import { unitPicture } from '../pictures.ts';

/** Something to build, with the way to its place. */
export class AssemblyEstateItem extends BaseComponent {
  static override readonly type = 'estate.AssemblyEstateItem';
  slsItem!: SizeLimitedScaler;
  lbStar!: Label;
  lbTitle!: Label;
  lbCrystal!: Label;
  btnGo!: Button;
  sfRepair!: FrameName;
  redDot!: Node;
  curAni!: Animation;
  private task: TaskItem | null = null;

  protected onLoad(): void {
    this.btnGo.node.on('click', this.go, this);
    this.refreshRedDot();
  }

  setData(task: TaskItem): void {
    this.task = task;
    const { taskDef } = task;
    // Only the first unlock of a task is shown, so the definition must have at least one entry.
    const { UnlockUnitId, UnlockSkinId, UnlockSkinLevel } = taskDef!.TaskUnlock[0]!;
    const unit = services.estateManager.getUnitStateById(UnlockUnitId);
    // For a unit that isn't found, the title and picture stay as they were, and the star label
    // below falls back to +0.
    if (unit?.unitType) {
      const picture = unitPicture(taskDef!.UnlockStageId, UnlockUnitId, UnlockSkinId, UnlockSkinLevel);
      this.lbTitle.text = task.taskName ?? '';
      // Repair units share one fixed frame; the others get the picture of the very skin and level
      // that the task unlocks.
      if (unit.unitType === EstateUnitType.Repair) this.slsItem.spriteFrame = this.sfRepair;
      else this.slsItem.node.getComponent(PathSprite)!.path = picture;
    }
    this.lbStar.text = `+${unit?.getSkin(UnlockSkinId)?.getStarsTo(UnlockSkinLevel) ?? 0}`;
    this.lbCrystal.text = String(taskDef!.CostNum);
    this.refreshRedDot();
  }
  private refreshRedDot(): void {
    // Without a task the price counts as 0. Having exactly the price is enough: 50 crystals light
    // the dot for a cost of 50.
    const price = this.task?.taskDef?.CostNum ?? 0;
    this.redDot.active = services.dataManager.property.crystal >= price;
  }

  private go(): void {
    const { estateManager, eventMgr, popupManager } = services;
    // Set before the event goes out, so that a handler reading the status finds TASK.
    // AssemblyPanel also reads it on opening to choose its first tab.
    estateManager.viewStatus = ESTATE_VIEW_STATUS.TASK;
    eventMgr.emit(EVT.ESTATE_GOTO_UNIT, this.task!.taskDef!.TaskUnlock[0]!.UnlockUnitId);
    popupManager?.closeById(PopupId.ESTATE_ASSEMBLY);
  }
}
