/*
 * Puts the new rewards into the cells, plays the box animation, closes itself and then announces
 * that the rewards were collected. onInit must have stored the props before onOpened, because
 * their number decides between the animation and a short wait without the event.
 */
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Skeleton } from '../../engine/motion/Skeleton.ts';
import type { UniProp } from '../../net/schema/gen/gamesrv.ts';
import { SpineWrapper } from '../../ui/animation/SpineWrapper.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import { closesAfter } from '../../ui/popups/closesAfter.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';

/** Shows what has just come into the two boxes. */
export class PassportBoxRewardCollectPop extends BasePop {
  static override readonly type = 'PassportBoxRewardCollectPop';
  sk!: Skeleton;
  rewardItems: readonly RewardItem[] = [];
  private spine!: SpineWrapper;
  private props: readonly UniProp[] = [];

  protected override onLoad(): void {
    super.onLoad();
    this.spine = new SpineWrapper('sk_move_wrapper', this.sk);
  }
  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    const { addProps = [] } = (data ?? {}) as { addProps?: readonly (UniProp | undefined)[] };
    // Gaps are dropped and later rewards move up: with the first missing, the second lands in cell
    // 0.
    this.props = addProps.filter((prop): prop is UniProp => !!prop);
    // Logged but not stopped: a single reward is still shown, and play takes the path without
    // animation.
    if (this.props.length < 2) this.logger.error('PassportBoxRewardCollectPop data is invalid. data:', data);
    for (const [i, cell] of this.rewardItems.entries()) if (this.props[i]) cell.setUniProp(this.props[i]);
  }
  override onOpened(): void {
    this.play();
  }
  private async play(): Promise<void> {
    const isWhole = this.props.length >= 2;
    if (isWhole) await this.spine.setAnimationAsync(0, '2laodong_baoxaing');
    else await this.waitSeconds(closesAfter.nothing);
    if (this.isValid) this.close();
    // Sent after closing, and also when the popup was destroyed meanwhile, so listeners aren't
    // left waiting for it.
    if (isWhole) services.eventMgr.emit(EVT.BOARD_SCORE_REWARD_COLLECT);
  }
}
