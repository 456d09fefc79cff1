import { EVT } from '../../../core/EVT.ts';
import { services } from '../../../core/services.ts';
import type { Node } from '../../../engine/Node.ts';
import type { Button } from '../../../engine/ui/Button.ts';
import type { MaskArea } from '../../../story/guides/MaskArea.ts';
import type { TachieRoleCtrl } from '../../../story/tachie/TachieRoleCtrl.ts';
import { i18n } from '../../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../../ui/i18n/i18nKeys.ts';
import type { PopupOpenData } from '../../../ui/popups/PopupOpenOptions.ts';
import { SpeakersPop } from '../../shared/SpeakersPop.ts';

enum Step {
  GUIDE_CONVERSATION_1,
  GUIDE_CONVERSATION_2,
  GUIDE_CLICK_ENTRANCE,
}

/** The panda asks whoever meets the treasure hunt for the first time to come along, and points at the way there. */
export class ActTreasureGuidePanel extends SpeakersPop {
  static override readonly type = 'ActTreasureGuidePanel';
  maskRect!: MaskArea;
  /** keeps touches away from all but the way there */
  maskTouch!: Node;
  finger!: Node;
  /** lies over the way there */
  btn!: Button;
  panda!: TachieRoleCtrl;
  girl!: TachieRoleCtrl;

  protected get roles(): [TachieRoleCtrl, TachieRoleCtrl] {
    return [this.panda, this.girl];
  }
  protected get lines(): readonly string[] {
    return i18n.t(i18nKeys.ACT_TREASURE_GUIDE_CONTENT);
  }
  protected get speaker(): string {
    return i18n.t(i18nKeys.ACT_TREASURE_AVATAR_NAME);
  }
  private get module() {
    return services.moduleManager.actTreasureModule;
  }

  protected override onLoad(): void {
    super.onLoad();
    this.btn.node.on('click', this.enter, this);
    this.onEvent(EVT.ACT_TREASURE_STATUS_CHANGED, this.endWithHunt);
  }
  override onInit(data?: PopupOpenData | null): void {
    this.isTalkShown = true;
    super.onInit(data);
  }
  override onClosed(): void {
    this.module.onGuideComplete();
  }

  protected override show(step: Step): Promise<void> {
    this.girl.curFrameId = step === Step.GUIDE_CONVERSATION_1 ? 'think' : 'idle';
    return super.show(step);
  }
  private set isTalkShown(isShown: boolean) {
    this.conversationNode.active = isShown;
    for (const node of [this.btn.node, this.finger, this.maskRect.node, this.maskTouch]) node.active = !isShown;
  }

  protected override whenSaid(): void {
    this.step = Step.GUIDE_CLICK_ENTRANCE;
    const tray = this.module.orderContentNode?.find('order_tray');
    if (!tray?.activeInTree) return void this.close(); // the hunt ended meanwhile
    this.isTalkShown = false;
    this.maskRect.apply(tray);
    const { width, height } = tray.worldBox;
    this.btn.node.setSize(width, height);
    for (const node of [this.btn.node, this.finger]) node.worldPosition = tray.worldPosition;
  }
  private endWithHunt(): void {
    if (!this.module.isOnline) this.close();
  }
  private enter(): void {
    this.resultData = true;
    this.close();
    this.module.enterActTreasureView();
  }
}
