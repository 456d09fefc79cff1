import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { Button } from '../../engine/ui/Button.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import type { BlindBoxData } from './BlindBoxData.ts';
import { showPrize } from './showPrize.ts';

type Claimed = (step: BlindBoxStepItem) => void;

/** What the player gets once a number of his boxes are open. */
export class BlindBoxStepItem extends BaseComponent {
  static override readonly type = 'ui.BlindBoxStepItem';
  mask!: Node;
  /** the tick of a claimed one */
  gou!: Node;
  lock!: Node;
  redDot!: Node;
  numLabel!: Label;
  btn!: Button;
  rewardItem!: RewardItem;
  /** the step's number less 1 */
  index = 0;
  private data: BlindBoxData | null = null;
  private claimed: Claimed | null = null;

  protected onLoad(): void {
    this.btn.node.on('click', () => this.claimed?.(this));
  }

  setData(index: number, data: BlindBoxData, claimed: Claimed): void {
    Object.assign(this, { index, data, claimed });
    this.refreshUI();
  }
  refreshUI(): void {
    const { data, index } = this;
    const step = data?.stepAwardCfgs[index];
    if (!data || !step) return;
    const isReached = data.openBoxNum >= step.OpenCount;
    const isClaimed = !!data.stepAwardStatus[index];
    this.mask.active = !isReached || isClaimed;
    this.gou.active = isClaimed;
    this.lock.active = !isReached;
    this.redDot.active = this.btn.node.active = isReached && !isClaimed;
    this.numLabel.text = `${step.OpenCount}`;
    if (step.Award) showPrize(this.rewardItem, step.Award);
  }
}
