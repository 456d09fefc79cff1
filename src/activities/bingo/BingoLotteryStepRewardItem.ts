import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { BingoLevelConfig } from '../../net/schema/gen/gamesrv.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import type { SwitcherHost } from '../../ui/buttons/SwitcherHost.ts';
import { tellWhenSlow } from '../../ui/tips/tellWhenSlow.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import { showReward } from './BingoLotteryGrid.ts';
import { dress } from './twoLooks.ts';

/** What a number of draws brings. */
export class BingoLotteryStepRewardItem extends BaseComponent {
  static override readonly type = 'bingo.BingoLotteryStepRewardItem';
  rewardItem!: RewardItem;
  btnClaim!: ButtonFixed;
  lbProgress!: Label;
  redDot: Node | null = null;
  /** in place of the number once it was claimed */
  done!: Node;
  host!: SwitcherHost;
  cfg: BingoLevelConfig | undefined;
  canClaim = false;

  protected onLoad(): void {
    dress(this.host);
    this.btnClaim.node.on('click', this.claim, this);
  }
  setData(cfg: BingoLevelConfig, canClaim: boolean, isClaimed: boolean): void {
    if (cfg.Reward) showReward(this.rewardItem, this.cfg?.Reward, cfg.Reward);
    Object.assign(this, { cfg, canClaim });
    this.lbProgress.text = `${cfg.Num}`;
    this.btnClaim.node.active = canClaim;
    this.done.active = isClaimed;
  }

  private async claim(): Promise<void> {
    const { effectLayer, moduleManager } = services;
    playSound(AudioName.BUTTON_CLICK);
    this.btnClaim.interactable = false;
    const [isPaid, totals, rewards] = await tellWhenSlow(moduleManager.bingoModule.claimLevelReward(this.cfg!.Level));
    if (this.isValid) this.btnClaim.interactable = true;
    if (!isPaid) return;
    if (this.isValid) this.btnClaim.node.active = false;
    await effectLayer?.playCommonReward(rewards, totals);
    if (this.isValid) this.dispatchCustomEvent('refresh_step_reward');
  }
}
