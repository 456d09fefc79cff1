import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import { Sprite } from '../../engine/Sprite.ts';
import type { Bar } from '../../engine/ui/Bar.ts';
import { PropertyType, UniPropType } from '../../net/schema/enums.ts';
import type { GrowFundRewardsConfig } from '../../net/schema/gen/config.ts';
import { UniProp } from '../../net/schema/gen/gamesrv.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { MakeUpRewardItem } from '../../wallet/rewards/MakeUpRewardItem.ts';

const { UniPropAvatarFrame, UniPropDressSuit } = UniPropType;
const slotColors = { even: 0xf0b680, odd: 0xffc05b } as const;

/** A level of the growth fund. */
export class GrowthFundStarBoxItem extends BaseComponent {
  static override readonly type = 'GrowthFundStarBoxItem';
  bg_gold!: Node;
  bg_normal!: Node;
  star_num!: Label;
  /** each holds "make_up_reward", "bg_special" and "bg_normal" */
  star_reward!: readonly Node[];
  claimBtn!: ButtonFixed;
  claimed!: Node;
  lock!: Node;
  progressBar!: Bar;
  private level: GrowFundRewardsConfig | null = null;

  protected onLoad(): void {
    this.claimBtn.node.on('click', this.claim, this);
    this.onEvent(EVT.GROWTH_FUND_INFO_UPDATE, this.refresh);
    this.onEvent(EVT.PROPERTY_UPDATED, (type) => type === PropertyType.Star && this.refresh());
  }

  fill(level: GrowFundRewardsConfig): void {
    this.level = level;
    const isOdd = level.Level % 2 === 1;
    this.bg_gold.active = isOdd;
    this.bg_normal.active = !isOdd;
    this.star_num.text = `${level.StarStage}`;
    for (const [i, slot] of this.star_reward.entries()) {
      const reward = level.Rewards[i];
      slot.active = !!reward;
      if (!reward) continue;
      slot.find('make_up_reward')!.getComponent(MakeUpRewardItem)!.setUniProp(UniProp.fromPartial(reward));
      const isSpecial = reward.Type === UniPropAvatarFrame || reward.Type === UniPropDressSuit;
      const plain = slot.find('bg_normal')!;
      slot.find('bg_special')!.active = isSpecial;
      plain.active = !isSpecial;
      plain.getComponent(Sprite)!.color = isOdd ? slotColors.odd : slotColors.even;
    }
    this.refresh();
  }

  private refresh(): void {
    const { level } = this;
    if (!level) return;
    const { levels, claimedLevels } = services.moduleManager.growthFundModule;
    const { star } = services.dataManager.property;
    const before = levels.get(level.Level - 1);
    this.progressBar.node.active = !!before;
    if (before) {
      const share = (star - before.StarStage) / (level.StarStage - before.StarStage);
      this.progressBar.progress = Math.min(1, Math.max(0, share));
    }
    const isClaimed = claimedLevels.includes(level.Level);
    const isReached = star >= level.StarStage;
    this.lock.active = !isReached;
    this.claimed.active = isClaimed;
    this.claimBtn.node.active = isReached && !isClaimed;
  }

  private claim(): void {
    const { growthFundModule } = services.moduleManager;
    if (growthFundModule.giftPackActive) growthFundModule.sendGrowFoundRewardReq(this.level!.Level);
    else services.gm.lightTips?.show(textOf(['开启成长基金即可领取噢', 'Open the growth fund to claim this']));
  }
}
