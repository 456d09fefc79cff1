import { BaseComponent } from '../../../core/BaseComponent.ts';
import type { Picture, Sprite } from '../../../engine/Sprite.ts';
import type { ActTreasureLotteryTag } from '../../../net/schema/enums.ts';
import type { RewardItem } from '../../../wallet/rewards/RewardItem.ts';
import type { LotteryPrize } from '../ActTreasureModule.ts';

interface ActTreasureLotteryTag2ImageConfig {
  readonly tag: ActTreasureLotteryTag;
  readonly spriteFrame: Picture;
}

/** A prize of the lottery, with a mark if it is a rare one. */
export class ActTreasureLotteryRewardItem extends BaseComponent {
  static override readonly type = 'ui.ActTreasureLotteryRewardItem';
  spLabel!: Sprite;
  rewardItem!: RewardItem;
  tagImageConfig: readonly ActTreasureLotteryTag2ImageConfig[] = [];

  setData({ tag, item }: LotteryPrize): void {
    const config = this.tagImageConfig.find((config) => config.tag === tag);
    this.spLabel.node.active = !!config;
    this.spLabel.frame = config?.spriteFrame ?? null;
    this.rewardItem.setUniProp(item);
  }
}
