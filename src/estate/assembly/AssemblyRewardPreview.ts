/*
 * Passes the rewards on to the shared fillRewards and plays the entry animation whenever the node
 * is enabled, so an owner that only switches node.active gets the animation at every showing.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import type { UniProp } from '../../net/schema/gen/gamesrv.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import { fillRewards } from './rewards.ts';

/** Shows what a box holds. */
export class AssemblyRewardPreview extends BaseComponent {
  static override readonly type = 'estate.AssemblyRewardPreview';
  anim!: Animation;
  rewardItems!: readonly RewardItem[];

  setRewards(rewards: readonly UniProp[]): void {
    fillRewards(this.rewardItems, rewards, this.logger);
  }
  protected onEnable(): void {
    this.anim.play('anim_taskbubble_001_in');
  }
}
