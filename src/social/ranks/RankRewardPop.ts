/*
 * Shows the rewards of the first three places and the time until the period ends. onInit takes
 * both from the data the popup is opened with and draws them. While the popup is enabled it is
 * registered with the time manager for seconds, and uniUpdate redraws the time.
 */
import { PROPERTY_LEVEL } from '../../core/PROPERTY_LEVEL.ts';
import { services } from '../../core/services.ts';
import { TIME_TYPE } from '../../core/time/TIME_TYPE.ts';
import type { Label } from '../../engine/Label.ts';
import type { PropertyItem } from '../../net/schema/gen/gamesrv.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import { showTimeLeft } from './showTimeLeft.ts';

/** What the best three regions bring their players, and when. */
export class RankRewardPop extends BasePop {
  static override readonly type = 'pop.RankRewardPop';
  spReward1st!: RewardItem;
  spReward2nd!: RewardItem;
  spReward3rd!: RewardItem;
  lbCountDown!: Label;
  lbInSettle!: Label;
  private endTime = 0;

  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    const rewards = (data?.propertyReward as PropertyItem[]) ?? [];
    for (const [i, cell] of [this.spReward1st, this.spReward2nd, this.spReward3rd].entries()) {
      cell.clear();
      // The empty object keeps the destructuring from throwing when there are fewer than three
      // rewards.
      const { Type, Num } = rewards[i] ?? {};
      // All three or none: with two rewards even the first two cells stay cleared.
      if (rewards.length >= 3) cell.setProperty(Type!, PROPERTY_LEVEL.MALL_3, Num!);
    }
    this.endTime = (data?.endTime as number) ?? 0;
    // Draws the time at once, as the labels would otherwise wait for the next second.
    this.uniUpdate();
  }
  protected onEnable(): void {
    services.timeManager.register(this, TIME_TYPE.SECOND);
  }
  protected onDisable(): void {
    services.timeManager.unregister(this, TIME_TYPE.SECOND);
  }
  uniUpdate(): void {
    showTimeLeft(this.endTime, this.lbCountDown, this.lbInSettle);
  }
}
