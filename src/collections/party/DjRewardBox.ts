import { BaseComponent } from '../../core/BaseComponent.ts';
import { Formatter } from '../../core/Formatter.ts';
import { services } from '../../core/services.ts';
import { TIME_TYPE } from '../../core/time/TIME_TYPE.ts';
import type { Label } from '../../engine/Label.ts';
import type { Skeleton } from '../../engine/motion/Skeleton.ts';
import { stopTweens, tween } from '../../engine/motion/Tween.ts';
import type { Node } from '../../engine/Node.ts';
import { SpineWrapper } from '../../ui/animation/SpineWrapper.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { dragOrTap } from '../../ui/buttons/dragOrTap.ts';
import { tellWhenSlow } from '../../ui/tips/tellWhenSlow.ts';

/** seconds of the way down */
const FALLS = 5;
/** how far beyond the upper edge it begins, and how far above the lower one it ends */
const [ABOVE, LANDS] = [200, 170];

/** A gift that floats down in a bubble, can be put aside, and opens when its time has come. */
export class DjRewardBox extends BaseComponent {
  static override readonly type = 'ui.DjRewardBox';
  btnClose!: ButtonFixed;
  btnOpen!: ButtonFixed;
  boxSkeleton!: Skeleton;
  bubbleSkeleton!: Skeleton;
  boxCd!: Node;
  lbCd!: Label;

  private box!: SpineWrapper;
  private bubble!: SpineWrapper;
  private isCounting = false;
  private isFalling = false;

  protected onLoad(): void {
    this.box = new SpineWrapper('dj_box', this.boxSkeleton);
    this.bubble = new SpineWrapper('dj_box_bubble', this.bubbleSkeleton);
    this.box.hide();
    this.bubble.hide();
    this.btnClose.node.on('click', () => {
      this.node.active = false;
    });
    dragOrTap(this.node, this.btnOpen.node, { touched: () => this.stopFall(), tapped: () => this.open() });
    this.comeOrHide();
  }
  protected onEnable(): void {
    services.timeManager.register(this, TIME_TYPE.SECOND);
  }
  protected onDisable(): void {
    services.timeManager.unregister(this, TIME_TYPE.SECOND);
  }
  protected override onDestroy(): void {
    super.onDestroy();
    stopTweens(this.node);
  }

  /** Once a second. */
  uniUpdate(): void {
    if (!this.isCounting) return;
    const left = services.djModule.boxRemainTime;
    this.boxCd.active = left > 0;
    if (left > 0) this.lbCd.text = Formatter.formatTimeStr(Math.floor(left));
  }

  // ---- the way down

  private comeOrHide(): void {
    if (services.djModule.boxRemainTime >= 0) this.fall();
    else this.node.active = false;
  }
  private async fall(): Promise<void> {
    const { node } = this;
    const { height } = node.parent!;
    this.boxCd.active = false;
    this.isFalling = true;
    this.isCounting = true;
    Object.assign(node, { x: 0, y: height / 2 + ABOVE });
    this.box.show();
    this.bubble.show();
    this.box.setAnimation(0, 'box_idle', true);
    this.bubble.setAnimation(0, 'qipao_chuxian', false);
    this.bubble.addAnimation(0, 'qipao_idle', true);
    const lands = { x: 0, y: LANDS - height / 2 };
    const isDone = await tween(node).to(FALLS, lands, { easing: 'sineOut' }).waitComplete();
    if (!isDone || !this.isValid) return;
    this.isFalling = false;
  }
  private stopFall(): void {
    if (!this.isFalling) return;
    stopTweens(this.node);
    this.isFalling = false;
    this.box.setAnimation(0, 'box_idle', true);
    this.bubble.setAnimation(0, 'qipao_idle', true);
    this.isCounting = true;
    this.uniUpdate();
  }

  // ---- what is inside

  private async open(): Promise<void> {
    if (services.djModule.boxRemainTime !== 0 || !this.btnOpen.interactable) return;
    this.setInteractable(false);
    this.isCounting = false;
    const [, reply] = await tellWhenSlow(services.djModule.claimBoxReward());
    if (reply) {
      if (this.isValid && this.node.activeInTree) await Promise.all([this.burst(), this.openBox()]);
      await services.effectLayer?.playCommonRewardUnify(reply); // also to somebody who has left
      if (!this.isValid) return;
      this.box.hide();
      this.comeOrHide();
    }
    if (!this.isValid) return;
    this.setInteractable(true);
    this.isCounting = true; // the server may have another time for it
  }
  private async burst(): Promise<void> {
    await this.bubble.setAnimationAsync(0, 'qipaoi_baokai');
    this.bubble.hide();
  }
  private async openBox(): Promise<void> {
    await this.box.setAnimationAsync(0, 'box_open');
    this.box.setAnimation(0, 'box_loop', true);
  }
  private setInteractable(on: boolean): void {
    this.btnClose.interactable = this.btnOpen.interactable = on;
  }
}
