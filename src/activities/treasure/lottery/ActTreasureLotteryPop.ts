import { AudioName } from '../../../core/audio/AudioName.ts';
import { playSound } from '../../../core/audio/playSound.ts';
import { EVT } from '../../../core/EVT.ts';
import { PopupId } from '../../../core/PopupId.ts';
import { services } from '../../../core/services.ts';
import type { Label } from '../../../engine/Label.ts';
import type { Skeleton } from '../../../engine/motion/Skeleton.ts';
import type { Node } from '../../../engine/Node.ts';
import type { Prefab } from '../../../engine/prefab.ts';
import type { Button } from '../../../engine/ui/Button.ts';
import type { ScrollView } from '../../../engine/ui/ScrollView.ts';
import { UniPropType } from '../../../net/schema/enums.ts';
import { SpineWrapper } from '../../../ui/animation/SpineWrapper.ts';
import { BasePop } from '../../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../../ui/popups/PopupOpenOptions.ts';
import { tellWhenSlow } from '../../../ui/tips/tellWhenSlow.ts';
import { showPrizes } from './showPrizes.ts';

const CLOSED = '1idle';
const OPENS = '3Open';
/** seconds until what lies in the chest can be seen */
const OPENING = 1;

/** The lottery of the treasure hunt: tickets, or diamonds in place of missing ones, open the chest. */
export class ActTreasureLotteryPop extends BasePop {
  static override readonly type = 'game.ActTreasureLotteryPop';
  svContent!: ScrollView;
  boxContent!: Node;
  itemPrefab!: Prefab;
  lbMyLottery!: Label;
  btnInfo!: Button;
  btnGetOne!: Button;
  btnGetTen!: Button;
  spineTreasure!: Skeleton;
  private chest!: SpineWrapper;
  private isBusy = false;

  private get module() {
    return services.moduleManager.actTreasureModule;
  }

  protected override onLoad(): void {
    super.onLoad();
    this.chest = new SpineWrapper('ActTreasure', this.spineTreasure);
    this.btnInfo.node.on('click', () => services.popupManager?.open(PopupId.ACT_TREASURE_LOTTERY_INFO_POP));
    this.btnGetOne.node.on('click', () => this.draw(1));
    this.btnGetTen.node.on('click', () => this.draw(10));
    this.onEvent(EVT.ACT_TREASURE_MY_LOTTERY_CHANGED, this.showTickets);
    this.showTickets();
  }
  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    showPrizes(this.boxContent, this.itemPrefab);
    this.chest.setAnimation(0, CLOSED, true);
  }
  override onBeforeClose(): void {
    for (const cell of [...this.boxContent.children]) cell.destroy();
  }
  private showTickets(): void {
    this.lbMyLottery.text = String(this.module.myLottery);
  }

  private async draw(times: number): Promise<void> {
    playSound(AudioName.BUTTON_CLICK);
    if (this.isBusy) return;
    this.isBusy = true;
    try {
      await this.drawPrizes(times);
    } catch (error) {
      this.logger.warn(error);
    } finally {
      this.isBusy = false;
    }
  }
  private async drawPrizes(times: number): Promise<void> {
    const { module } = this;
    const tickets = Math.min(times, module.myLottery);
    if (tickets < times && !(await this.confirmExchange(times))) return;
    const [isDrawn, reply] = await tellWhenSlow(module.getLottery(times, tickets));
    if (!isDrawn) return;
    const { eventMgr } = services;
    // over a slow line the player may have left
    if (this.isValid && this.node.activeInTree) {
      this.chest.setAnimation(0, OPENS, false);
      playSound(AudioName.STAR_REWARD_ANIM);
      await this.waitSeconds(OPENING);
    }
    try {
      await services.effectLayer?.playCommonRewardCS(reply, null, false);
    } finally {
      for (const { Type, ID } of reply.CurrProps)
        if (Type === UniPropType.UniPropTypeProperty) eventMgr.emit(EVT.PROPERTY_UPDATED, ID);
    }
    if (this.isValid) this.chest.setAnimation(0, CLOSED, true);
  }
  private async confirmExchange(num: number): Promise<boolean> {
    const id = PopupId.ACT_TREASURE_LOTTERY_EXCHANGE_CONFIRM_POP;
    return (await services.popupManager?.openUntilClosed(id, { data: { param: { num } } })) === true;
  }
}
