import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { FrameName } from '../../engine/frames.gen.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import type { OrderData } from '../../orders/OrderData.ts';
import { CardMotion, OrderTray } from '../../orders/OrderTray.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { toast } from '../../ui/tips/toast.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import { isPassScore, type MAKEUP_BOARD_THEME } from './ActMakeupBoardModule.ts';

/** How points for the pass look in one of the board's looks. */
interface MakeUpOrderTrayScoreIconInfo {
  readonly theme: MAKEUP_BOARD_THEME;
  readonly scoreIconSp: FrameName;
}

/** A guest's card on the makeup board, with what he pays. */
export class ActMakeupBoardOrderTray extends OrderTray {
  static override readonly type: string = 'ui.ActMakeupBoardOrderTray';
  rewardItems: readonly RewardItem[] = [];
  scoreIconInfos: readonly MakeUpOrderTrayScoreIconInfo[] = [];
  /** only the server knows which orders there are now */
  whenUnsure: (() => void) | null = null;

  override bind(order: OrderData): void {
    super.bind(order);
    const { themeID } = services.moduleManager.actMakeupBoardModule;
    for (const [i, cell] of this.rewardItems.entries()) {
      const reward = order.orderAttr!.rewards[i];
      cell.node.active = !!reward;
      if (!reward) continue;
      if (!isPassScore(reward) || !cell.actProp) {
        cell.setUniProp({ ...reward, Mark: 0, ParentMark: 0 });
        continue;
      }
      cell.clear();
      const icon = this.scoreIconInfos.find(({ theme }) => theme === themeID)?.scoreIconSp;
      cell.actProp.node.active = true;
      if (icon) cell.actProp.frame = icon;
      if (cell.count) {
        cell.count.node.active = true;
        cell.count.text = `${reward.Num}`;
      }
    }
  }
  protected override _crystalUI(): void {}

  protected override async _doCommit(): Promise<void> {
    const { _order: order } = this;
    const { eventMgr, moduleManager, networkManager } = services;
    const { actMakeupBoardModule: module, orderModule } = moduleManager;
    if (!networkManager.isOpen()) {
      toast(i18nKeys.COMMON_BAD_NETWORK_MSG);
      this.giveBack(BOARD_ID.MAKEUP);
      return;
    }
    const cells = orderModule.getOrderLinkedIndexes(order);
    const [isTaken, come] = await module.doOrderCommit(order, cells);
    if (!isTaken) {
      this.logger.error('doCommit fail.');
      if (this.isValid) this.giveBack(BOARD_ID.MAKEUP);
    } else if (this.isValid) {
      this.guest?.thank();
      await new Promise<void>((done) => this.playAni(CardMotion.LEAVE, done));
    }
    if (come) eventMgr.emit(EVT.ADD_NEW_BOARD_ORDERS, [BOARD_ID.MAKEUP, come]);
    else this.whenUnsure?.();
  }

  override playAni(motion: CardMotion, done?: () => void): void {
    this._beforeApearAnim();
    this.ani.stop();
    this.ani.playAsync(this._getAnimName(motion)).then(() => {
      if (motion === CardMotion.LEAVE) this.leave();
      done?.();
    });
  }
  /** The points fly to the pass's bar, and the card is gone. */
  private leave(): void {
    if (!this.isValid) return;
    const at = this.card.worldPosition;
    for (const reward of this._order.orderAttr!.rewards)
      if (isPassScore(reward)) services.eventMgr.emit(EVT.ACT_MAKE_UP_SCORE_COLLECT, [at, reward.Num]);
    this.node.destroy();
  }
}
