import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import type { Skeleton } from '../../engine/motion/Skeleton.ts';
import type { Node } from '../../engine/Node.ts';
import type { BingoRewardStatus } from '../../net/schema/gen/gamesrv.ts';
import { SpineWrapper } from '../../ui/animation/SpineWrapper.ts';
import type { SwitcherHost } from '../../ui/buttons/SwitcherHost.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import { showReward } from './BingoLotteryGrid.ts';
import { dress } from './twoLooks.ts';

/** What a line of the card pays, locked until it is full. */
export class BingoLotteryLineReward extends BaseComponent {
  static override readonly type = 'bingo.BingoLotteryLineReward';
  rewardItem!: RewardItem;
  lock!: Node;
  /** the plates by their kind */
  bgNodes: readonly Node[] = [];
  cover!: Node;
  /** "open" takes the lock away */
  anim!: Animation;
  skeleton!: Skeleton;
  host!: SwitcherHost;
  id = 0;
  data: BingoRewardStatus | undefined;
  private burst!: SpineWrapper;

  protected onLoad(): void {
    dress(this.host);
    this.burst = new SpineWrapper('LineReward', this.skeleton);
    this.burst.hide();
    this.lock.active = this.cover.active = !!this.data && !this.data.Claimed;
  }

  setData(status: BingoRewardStatus | undefined): void {
    if (!status) return;
    this.anim.reset();
    this.lock.active = this.cover.active = !status.Claimed;
    this.show(status);
  }
  private show(status: BingoRewardStatus): void {
    if (status.Reward) showReward(this.rewardItem, this.data?.Reward, status.Reward);
    for (const [i, plate] of this.bgNodes.entries()) plate.active = i === status.Type;
    this.data = status;
  }

  async playOpenAnim(status: BingoRewardStatus): Promise<void> {
    this.show(status);
    await Promise.all([this.burst.setAnimationAsync(0, 'baoguangxiao'), this.anim.playAsync('open')]);
    this.anim.stop();
    if (this.isValid) this.burst.hide();
  }
}
