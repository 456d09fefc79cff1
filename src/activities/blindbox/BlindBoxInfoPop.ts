import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { UniProp } from '../../net/schema/gen/gamesrv.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import { showPrize } from './showPrize.ts';

/** How many boxes one may open in a day, and what they can hold. */
export class BlindBoxInfoPop extends BasePop {
  static override readonly type = 'pop.BlindBoxInfoPop';
  dailyOpenNumLabel!: Label;
  maxOpenNumLabel!: Label;
  rewardItems: readonly RewardItem[] = [];

  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    this.dailyOpenNumLabel.text = '1';
    this.maxOpenNumLabel.text = `${services.moduleManager.blindBoxModule.maxOpenBoxCnt}`;
    const prizes = data?.param as readonly UniProp[] | undefined;
    if (!prizes) return;
    for (const [i, cell] of this.rewardItems.entries()) {
      const prize = prizes[i];
      cell.node.active = !!prize;
      if (prize) showPrize(cell, prize);
    }
  }
}
