import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { FrameName } from '../../engine/frames.gen.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { EstateUnitType } from '../../net/schema/configEnums.ts';
import type { TaskShortcut } from '../../orders/OrderContent.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import { PathSprite } from '../../ui/pictures/PathSprite.ts';
import type { TaskItem } from '../data/TaskItem.ts';
import { ESTATE_VIEW_STATUS } from '../ESTATE_VIEW_STATUS.ts';
import { unitPicture } from '../pictures.ts';

/** On the order bar: what can be built with the crystals that are there. A tap leads to it. */
export class TaskInOrderHandler extends BaseComponent implements TaskShortcut {
  static override readonly type = 'TaskInOrderHandler';
  /** the one that has started last */
  static instance: TaskInOrderHandler | null = null;
  taskIcon!: Sprite;
  taskBubble!: Button;
  /** for repairs, and for pictures that can't be had */
  default!: FrameName;
  private _task: TaskItem | null = null;
  private moved: (() => void) | null = null;

  override start(): void {
    TaskInOrderHandler.instance = this;
    this.taskBubble.node.on('click', this.goThere, this);
  }
  protected override onDestroy(): void {
    super.onDestroy();
    if (TaskInOrderHandler.instance === this) TaskInOrderHandler.instance = null;
  }

  get task(): TaskItem | null {
    return this._task;
  }
  set task(task: TaskItem) {
    this._task = task;
    const { UnlockStageId, TaskUnlock } = task.taskDef!;
    const { UnlockUnitId = '', UnlockSkinId = 1, UnlockSkinLevel = 1 } = TaskUnlock[0] ?? {};
    const type = services.estateManager.getUnitStateById(UnlockUnitId)?.unitType;
    this.logger.debug('[TASK_ORDER] set sprite frame: has');
    const picture = this.taskIcon.node.getComponent(PathSprite)!;
    picture.missing = this.default;
    if (type === EstateUnitType.Repair) {
      picture.path = '';
      this.taskIcon.frame = this.default;
    } else if (type === EstateUnitType.Upgrade || type === EstateUnitType.Decorate)
      picture.path = unitPicture(UnlockStageId, UnlockUnitId, UnlockSkinId, UnlockSkinLevel);
  }
  clearSpriteFrame(): void {
    this.logger.debug('[TASK_ORDER] set sprite frame: null');
    this.taskIcon.node.getComponent(PathSprite)!.path = '';
    this.taskIcon.frame = null;
  }

  setIndexChangedCallback(moved: () => void): void {
    this.moved = moved;
  }
  changeTaskIndex(isFirst: boolean): void {
    if (isFirst) this.node.setSiblingIndexToFirst();
    else this.node.setSiblingIndexToLast();
    this.moved?.();
  }

  private goThere(): void {
    const unitId = this._task?.taskDef?.TaskUnlock[0]?.UnlockUnitId;
    if (!unitId) return;
    services.estateManager.viewStatus = ESTATE_VIEW_STATUS.TASK; // or there is no bubble to tap
    services.eventMgr.emit(EVT.ESTATE_GOTO_UNIT, unitId);
    AutoGenReportManger.genUserTrackReport(PAGE_TYPE.PAGE_TYPE_100, USER_ACTION_TYPE.USER_ACTION_TYPE_203);
  }
}
