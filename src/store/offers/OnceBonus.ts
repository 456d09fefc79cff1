/*
 * Shows the ice-break pack with its countdown and up to three rewards. Opening starts the two days
 * if the pack was still inactive, and announces through a flag and an event that the offer is on;
 * a purchase takes both back. An action may be handed over in onInit, to run on closing unless the
 * pack was bought, so time running out counts as leaving too.
 */
import { EVT } from '../../core/EVT.ts';
import { Formatter } from '../../core/Formatter.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import { DialogType, GiftPackCategory } from '../../net/schema/configEnums.ts';
import { GiftPackStatus, PayScene } from '../../net/schema/enums.ts';
import { PAGE_TYPE } from '../../report/gen/codes.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import { discountParts, fullPrice, inFull } from '../packs/discount.ts';
import type { GiftPack } from '../packs/GiftPack.ts';
import { BaseGiftPack } from './BaseGiftPack.ts';
import { contentsOf } from './contents.ts';

/** two days, in milliseconds */
const RUNS = 48 * 3_600_000;

/** The ice-break pack, which is offered once, for two days from its first sight. */
export class OnceBonus extends BaseGiftPack {
  static override readonly type = 'pop.OnceBonus';
  override _dType = DialogType.DG_IceBreakGiftPack;
  protected override _category = GiftPackCategory.IceBreakGiftPack;
  protected override _payScene = PayScene.PaySceneIceBreakPack;
  protected override _reportType = PAGE_TYPE.PAGE_TYPE_501;
  countDownLbl!: Label;
  price!: Label;
  offPrice!: Label;
  reward1!: RewardItem;
  reward2!: RewardItem;
  reward3!: RewardItem;
  cutHead!: Label;
  cutBody!: Label;
  private afterwards: (() => void) | null = null;

  override onBeforeOpen(): void {
    super.onBeforeOpen();
    const { pack } = this;
    const { dataManager, eventMgr, gameManager, timeHolder } = services;
    gameManager?.bonusModule.registerOnce(this);
    if (!pack) return;
    // Starts the clock only on an inactive pack: now plus 48 × 3,600,000 = 172,800,000 ms. With
    // another status the stored end stays, so opening again doesn't prolong the offer.
    if (pack.status === GiftPackStatus.Inactivated) dataManager.onceBonusEndTime = timeHolder.getTime() + RUNS;
    this.showTime(gameManager?.bonusModule.onceCD ?? 0);
    const { price, label } = pack.attr;
    this.price.text = inFull(price);
    this.offPrice.text = fullPrice(price, label);
    [this.cutHead.text, this.cutBody.text] = discountParts(label);
    const rewards = contentsOf(pack.attr);
    const cells = [this.reward1, this.reward2, this.reward3];
    for (const [i, cell] of cells.entries()) {
      cell.node.active = i < rewards.length;
      if (rewards[i]) cell.setUniProp(rewards[i]);
    }
    // With four rewards three are shown, and the log names the pack.
    if (rewards.length > cells.length) this.logger.warn('attr things out of range. Pack id:', pack.id);
    // The flag is set before the event, so that a listener that reads it finds the new state.
    dataManager.onceBonus = true;
    eventMgr.emit(EVT.ONCE_BONUS_SHOW, true);
  }
  /** @param data its `param` may hold what is done when the player leaves without buying */
  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    // Anything but a function counts as no action, and this also clears one left from an earlier
    // opening.
    this.afterwards = typeof data?.param === 'function' ? (data.param as () => void) : null;
  }

  whenTick(seconds: number): void {
    this.showTime(seconds);
    // Closing at zero leads to onClosed, and so to the action that was handed over.
    if (seconds === 0) this.close();
  }
  private showTime(seconds: number): void {
    this.countDownLbl.text = Formatter.formatTimeStr(seconds);
  }

  override _onBoughtSucc(pack: GiftPack): void {
    const { dataManager, eventMgr } = services;
    dataManager.canOnceBonus = dataManager.onceBonus = false;
    eventMgr.emit(EVT.ONCE_BONUS_SHOW, false);
    // Dropped before the base class goes on, so that a close during or after its work finds no
    // action to run.
    this.afterwards = null;
    super._onBoughtSucc(pack);
  }
  override onClosed(): void {
    services.gameManager?.bonusModule.unregisterOnce(this);
    const { afterwards } = this;
    // Cleared before the call, so the action can't run a second time, even if it leads back here.
    this.afterwards = null;
    afterwards?.();
  }
}
