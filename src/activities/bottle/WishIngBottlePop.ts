import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { Formatter } from '../../core/Formatter.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { Label } from '../../engine/Label.ts';
import type { Skeleton } from '../../engine/motion/Skeleton.ts';
import type { Node } from '../../engine/Node.ts';
import type { Bar } from '../../engine/ui/Bar.ts';
import { isRefused } from '../../net/NetworkAgent.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { DialogType, SCENARIO } from '../../net/schema/configEnums.ts';
import { PayScene } from '../../net/schema/enums.ts';
import type { MagicBottleClaimRewardRsp } from '../../net/schema/gen/gamesrv.ts';
import { TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import { discountParts, inFull } from '../../store/packs/discount.ts';
import { SpineWrapper } from '../../ui/animation/SpineWrapper.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import { tellWhenSlow } from '../../ui/tips/tellWhenSlow.ts';
import type { BottleListener } from './WishingBottleModule.ts';

const MARKS_Y = 8.5;
/** seconds until a purchase can be tried again */
const PAUSE = 2;

/** The wishing bottle: how full it is, and what it costs to have that back. */
export class WishIngBottlePop extends BasePop implements BottleListener {
  static override readonly type = 'pop.WishIngBottlePop';
  override _dType = DialogType.DG_Wishing_Bottle;
  curCount!: Label;
  price!: Label;
  cutHead!: Label;
  cutBody!: Label;
  cdTimeDown!: Label;
  buyBtn!: ButtonFixed;
  goMerge!: ButtonFixed;
  info!: ButtonFixed;
  claimBtn!: ButtonFixed;
  /** the marks on the bar, each with "count" and "bubble" */
  powerNodes!: readonly Node[];
  progressBar!: Bar;
  bottle!: Skeleton;
  /** what to do while it isn't full enough, and then */
  tip_one!: Node;
  tip_two!: Node;
  maxPowerAni!: Node;
  powerLightSp!: Node;
  private spine!: SpineWrapper;

  private get module() {
    return services.moduleManager.wishingBottleModule;
  }

  protected override onLoad(): void {
    super.onLoad();
    this.spine = new SpineWrapper('wishing bottle', this.bottle);
    this.buyBtn.node.on('click', this.buy, this);
    this.goMerge.node.on('click', this.leaveForBoard, this);
    this.claimBtn.node.on('click', this.claim, this);
    this.info.node.on('click', () => {
      services.popupManager?.open(PopupId.COMMON_SPINE_SHOW, {
        data: { param: { spineName: 'wishing_bottle_readme' } },
      });
    });
    this.onEvent(EVT.MAGIC_INIT_BOTTLE_STATUS_COMPLETE, this.refresh);
    this.onEvent(EVT.MAGIC_BOTTLE_CLAIM_REWARD_ACK, this.showClaimed);
  }

  override onBeforeOpen(): void {
    this.showCD(this.module.CD);
    this.module.registerBottle(this);
    this.refresh();
    this.module.sendMagicBottleGetStatusReq();
  }
  override onBeforeClose(): void {
    this.module.unregisterBottle();
    if (this._senario === SCENARIO.INVALID) this.module.sendMagicBottleReportCloseReq();
    services.networkManager.send(CMD.CMD_GET_CURRENT_PROPERTY_ITEM_REQ, {});
  }

  // ---- what it shows

  showCD(seconds: number): void {
    this.cdTimeDown.text = Formatter.formatTime_day(seconds);
  }

  private refresh(): void {
    const { module } = this;
    if (!module.isOpen) return;
    const pack = services.giftPackManager.get(module.giftPackId)?.attr;
    this.price.text = inFull(pack?.price ?? 0);
    [this.cutHead.text, this.cutBody.text] = discountParts(pack?.label ?? '');
    this.cutBody.node.active = !!this.cutBody.text;

    const mustFill = module.canBuyGiftPack();
    for (const [i, mark] of this.powerNodes.entries()) {
      const points = module.pointsArr[i];
      mark.active = points !== undefined;
      if (points === undefined) continue;
      mark.find('count')!.getComponent(Label)!.text = `${points}`;
      Object.assign(mark, { x: (this.progressBar.totalLength * points) / module.getMaxPoint(), y: MARKS_Y });
    }
    this.progressBar.progress = module.curProgress();
    this.powerNodes[0]!.find('bubble')!.active = mustFill;
    this.goMerge.node.active = mustFill;
    this.tip_one.active = mustFill;
    this.tip_two.active = !mustFill;
    this.buyBtn.node.active = !mustFill && !module.hasReward;
    this.claimBtn.node.active = !mustFill && module.hasReward;
    this.curCount.text = `+${module.currPoints}`;
    this.spine.setAnimation(0, `jump${this.fullness()}`, true);
  }
  /** 0 for empty to 3 for full; the lights go with it. */
  private fullness(): number {
    const progress = this.module.curProgress();
    this.powerLightSp.active = progress > 0 && progress < 1;
    this.maxPowerAni.active = progress >= 1;
    if (progress <= 0) return 0;
    if (progress <= 0.33) return 1;
    return progress < 1 ? 2 : 3;
  }

  // ---- its buttons

  private async buy(): Promise<void> {
    const { giftPackId } = this.module;
    this.module.reportPack(USER_ACTION_TYPE.USER_ACTION_TYPE_2, TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_3);
    this.buyBtn.interactable = false;
    const title = services.giftPackManager.get(giftPackId)?.attr.desc ?? '';
    // the module hears of every payment, and claims what it brings
    services.storeModule.buyGiftPack2(giftPackId, title, PayScene.PaySceneMagicBottle, () => {
      if (this.isValid) this.buyBtn.node.active = false;
    });
    await this.waitSeconds(PAUSE);
    if (this.isValid) this.buyBtn.interactable = true;
  }
  private async claim(): Promise<void> {
    this.claimBtn.interactable = false;
    await tellWhenSlow(this.module.sendMagicBottleClaimRewardReq());
    if (this.isValid) this.claimBtn.interactable = true;
  }
  private leaveForBoard(): void {
    this.close();
    services.eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, E_curView.Merge);
  }

  private async showClaimed(reply: MagicBottleClaimRewardRsp): Promise<void> {
    if (isRefused(reply) || !this.node.active) return; // once closed, it's kept and still listens
    this.claimBtn.node.active = false;
    const fullness = this.fullness();
    if (fullness) await this.spine.setAnimationAsync(0, `tili${fullness}`);
    await services.effectLayer?.playCommonRewardCS(reply);
    this.module.sendMagicBottleGetStatusReq();
  }
}
