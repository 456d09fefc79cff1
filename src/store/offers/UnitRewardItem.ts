import { services } from '../../core/services.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { RewardItem } from '../../wallet/rewards/RewardItem.ts';

/** A cell of a chapter pack. A thing has a way to its page in the book. */
export class UnitRewardItem extends RewardItem {
  static override readonly type = 'UnitRewardItem';
  desBtn!: Button;
  private shownThing = 0;

  protected override onLoad(): void {
    super.onLoad();
    this.desBtn.node.on('click', this.describe, this);
  }
  setDesBtnState(show: boolean, thingId = 0): void {
    this.shownThing = thingId;
    this.desBtn.node.active = show;
  }
  private describe(): void {
    if (this.shownThing) services.bookModule.reInitialize(this.shownThing, false);
    else this.logger.error('thingId is error');
  }
}
