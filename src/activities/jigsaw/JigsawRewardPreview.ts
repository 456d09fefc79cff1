import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import type { Skeleton } from '../../engine/motion/Skeleton.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import { isRefused } from '../../net/NetworkAgent.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { SpineWrapper } from '../../ui/animation/SpineWrapper.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { sendForTap } from '../../ui/tips/tellWhenSlow.ts';
import { reloadPossessions } from '../../wallet/reloadPossessions.ts';
import { RewardItem } from '../../wallet/rewards/RewardItem.ts';

/** The gift box that a finished picture opens. */
export class JigsawRewardPreview extends BaseComponent {
  static override readonly type = 'ui.JigsawRewardPreview';
  /** the closed box, which shows what it holds */
  btn!: ButtonFixed;
  /** stands with the figure of the box that waits to be opened, in place of some words */
  get!: ButtonFixed;
  words!: Node;
  close!: ButtonFixed;
  preview!: Node;
  content!: Node;
  spine!: Skeleton;
  partical!: Node;
  rewardPf!: Prefab;
  private box!: SpineWrapper;

  private get module() {
    return services.gameManager!.jigsawModule;
  }

  protected onLoad(): void {
    this.box = new SpineWrapper('jigsaw box', this.spine);
    this.btn.node.on('click', this.showPreview, this);
    this.get.node.on('click', this.tapClaim, this);
    this.close.node.on('click', this.preview.hide, this.preview);
    this.preview.active = this.partical.active = false;
  }

  // ---- the box

  async playIn(): Promise<void> {
    this.btn.node.hide();
    this.showClaim(this.module.rewardReady);
    await this.box.setAnimationAsync(0, 'in');
    if (!this.isValid) return;
    this.changeBtnState();
    this.btn.node.show();
  }
  playJump(): void {
    this.box.show();
    this.showClaim(true);
    this.btn.node.hide();
    this.box.setAnimation(0, 'jump', true);
    this.partical.show();
  }
  stopJump(): void {
    this.partical.hide();
    this.box.hide();
    this.showClaim(false);
    this.btn.node.show();
  }
  hide(): void {
    this.box.hide();
    this.btn.node.hide();
    this.preview.hide();
  }
  changeBtnState(): void {
    const { rewardReady } = this.module;
    this.spine.node.active = rewardReady;
    this.showClaim(rewardReady);
  }
  private showClaim(on: boolean): void {
    this.get.node.active = on;
    this.words.active = !on;
  }

  // ---- what it holds

  private showPreview(): void {
    playSound(AudioName.BUTTON_CLICK);
    if (this.module.rewardReady) return;
    for (const cell of this.content.children) cell.destroy();
    for (const prop of this.module.boxReward)
      this.content.add(this.rewardPf.build()).findComponent(RewardItem)!.setUniProp(prop);
    this.preview.show();
  }

  private tapClaim(): void {
    playSound(AudioName.BUTTON_CLICK);
    if (!this.module.rewardReady) return;
    this.claim();
    this.stopJump();
  }
  private async claim(): Promise<void> {
    const { effectLayer } = services;
    const reply = await sendForTap(CMD.CMD_COMPLETE_JIGSAW_REQ, {});
    if (reply && !isRefused(reply)) effectLayer?.playCommonRewardCS(reply);
    else reloadPossessions(); // it may have been paid, and the answer was lost
    await this.module.requestJigsawInfo(true);
  }
}
