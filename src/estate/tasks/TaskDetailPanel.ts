import '../../engine/frames/estate.gen.ts';
import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import type { Button } from '../../engine/ui/Button.ts';
import type { Progress } from '../../engine/ui/Progress.ts';
import { EstateUnitType } from '../../net/schema/configEnums.ts';
import { PropertyType, UniPropType } from '../../net/schema/enums.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { ButtonHelperCanGray } from '../../ui/buttons/ButtonHelperCanGray.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { PathSprite } from '../../ui/pictures/PathSprite.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import type { SizeLimitedScaler } from '../../ui/SizeLimitedScaler.ts';
import { toast } from '../../ui/tips/toast.ts';
import type { TaskItem } from '../data/TaskItem.ts';
import { guideOn } from '../flows/guideOn.ts';
import { unitPicture } from '../pictures.ts';
import { TaskDetailRewardItem } from './TaskDetailRewardItem.ts';

/** What can be built, what it pays, and the button that builds it. */
export class TaskDetailPanel extends BasePop {
  static override readonly type = 'estate.TaskDetailPanel';
  lbPanelTitle!: Label;
  spTargetItem!: SizeLimitedScaler;
  spRepair!: Sprite;
  boxRewardList!: Node;
  lbTaskTitle!: Label;
  itemPrefab!: Prefab;
  btnBuy!: ButtonFixed;
  /** shown with the build button */
  lbCost!: Label;
  btnGotoMerge!: Button;
  /** instead of the build button, while there are too few crystals */
  boxNotEnoughProperty!: Node;
  pbPropertyProgress!: Progress;
  lbPropertyProgress!: Label;
  data: TaskItem | null = null;

  protected override onLoad(): void {
    super.onLoad();
    this.btnBuy.node.on('click', this.build, this);
    this.btnGotoMerge.node.on('click', this.goToMerge, this);
  }

  override onInit(data?: (PopupOpenData & { task?: TaskItem }) | null): void {
    super.onInit(data);
    const { task } = data ?? {};
    if (!task) return;
    this.data = task;
    this.btnBuy.node.getComponent(ButtonHelperCanGray)!.setInteractable(true);
    this.lbPanelTitle.text = i18n.t(i18nKeys.ESTATE_TASK_LABEL);
    this.lbTaskTitle.text = task.taskName ?? '';
    this.showPrice(task);
    this.showUnit(task);
    this.showRewards(task);
    guideOn();
  }
  override onClosed(): void {
    this.data = null;
    this.unitPicture = '';
    for (const item of this.boxRewardList.findComponents(TaskDetailRewardItem)) item.clear();
  }

  private showPrice({ taskDef }: TaskItem): void {
    const { CostType, CostNum } = taskDef!;
    const { crystal } = services.dataManager.property;
    const isShort = CostType === PropertyType.Crystal && CostNum > crystal;
    this.btnBuy.node.active = !isShort;
    this.lbCost.node.parent!.active = !isShort;
    this.lbCost.text = String(CostNum);
    this.boxNotEnoughProperty.active = isShort;
    if (!isShort) return;
    this.pbPropertyProgress.progress = crystal / CostNum;
    this.lbPropertyProgress.text = `${crystal}/${CostNum}`;
  }

  private set unitPicture(path: string) {
    this.spTargetItem.node.getComponent(PathSprite)!.path = path;
  }
  private showUnit({ taskDef }: TaskItem): void {
    const { TaskUnlock, UnlockStageId } = taskDef!;
    const { UnlockUnitId = '' } = TaskUnlock[0] ?? {};
    const isRepair = services.estateManager.getUnitStateById(UnlockUnitId)?.unitType === EstateUnitType.Repair;
    this.spRepair.node.active = isRepair;
    this.spTargetItem.node.active = !isRepair;
    this.unitPicture = isRepair ? '' : unitPicture(UnlockStageId, UnlockUnitId);
  }

  private showRewards({ taskDef }: TaskItem): void {
    const { Props, TaskUnlock } = taskDef!;
    if (!Props.length) return;
    const [unlock] = TaskUnlock;
    const skin = services.estateManager.getUnitStateById(unlock!.UnlockUnitId)?.getSkin(unlock!.UnlockSkinId);
    const stars = skin?.getStarsTo(unlock!.UnlockSkinLevel) ?? 0;
    const star = { Type: UniPropType.UniPropTypeProperty, ID: PropertyType.Star, Num: stars, ImageID: 0 };
    const items = this.boxRewardList.findComponents(TaskDetailRewardItem);
    for (const [i, reward] of [...Props, star].entries()) {
      const item = items[i] ?? this.boxRewardList.add(this.itemPrefab.build()).getComponent(TaskDetailRewardItem)!;
      item.node.active = true;
      item.setData(reward);
    }
  }

  private build(): void {
    const { dataManager, estateManager, eventMgr, gm, networkManager, popupManager } = services;
    if (!networkManager.isOpen() || estateManager.viewCtrl?.isBuilding) {
      toast(i18nKeys.COMMON_WAIT_CONNECTING_MSG);
      return;
    }
    playSound(AudioName.BUILD_COST);
    gm.blockInput(true);
    estateManager.isEstating = true;
    if (dataManager.isGuide) popupManager?.closeById(PopupId.GUIDE);
    AutoGenReportManger.genUserTrackReport(
      PAGE_TYPE.PAGE_TYPE_120,
      USER_ACTION_TYPE.USER_ACTION_TYPE_201,
      TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_3,
    );
    eventMgr.emit(EVT.ESTATE_TASK_PANEL_CONFIRM, this);
  }
  private async goToMerge(): Promise<void> {
    await this.close();
    services.eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, E_curView.Merge);
  }
}
