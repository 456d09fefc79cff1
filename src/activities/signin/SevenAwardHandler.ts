import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import { pictureAt } from '../../engine/assets/pictures.ts';
import { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import { Sprite } from '../../engine/Sprite.ts';
import type { GetSigninRewardV2Rsp, SignInRewardConfig } from '../../net/schema/gen/gamesrv.ts';
import { i18n } from '../../ui/i18n/i18n.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';

type Rewards = Pick<SignInRewardConfig, 'PropertyRewards' | 'ItemRewards'>;

interface Shown {
  count: number;
  draw(icon: Sprite): void;
}
const shownOf = ({ PropertyRewards, ItemRewards }: Rewards): Shown[] => [
  ...PropertyRewards.map(({ Type, Num }) => ({
    count: Num,
    draw(icon: Sprite) {
      icon.frame = pictureAt(`textures/icon/${Type}/spriteFrame`) ?? null;
    },
  })),
  ...ItemRewards.map(({ ID, Num }) => ({
    count: Num,
    draw: (icon: Sprite) => services.dataManager.changeThingIconAsync(icon, ID),
  })),
];

/** One day of the sign-in. */
export class SevenAwardHandler extends BaseComponent {
  static override readonly type = 'SevenAwardHandler';
  mask!: Node;
  /** the check mark */
  gou!: Node;
  /** the mark of today */
  curDay!: Node;
  bg!: Node;
  /** for a single reward, whose picture and number stand in "item" */
  icon!: Node;
  /** for several, each in a child */
  icon2!: Node;
  dayIndex!: Label;
  private day = 0;

  fill(config: SignInRewardConfig): void {
    this.day = config.Day;
    this.dayIndex.text = i18n.t(i18nKeys.SEVEN_AWARD_DAY_NUMBER, `${config.Day}`);
    const rewards = shownOf(config);
    const isSingle = rewards.length === 1;
    this.icon.active = isSingle;
    this.icon2.active = !isSingle;
    for (const [i, place] of this.placesOf(rewards.length).entries()) {
      const reward = rewards[i];
      place.active = !!reward;
      if (!reward) continue;
      reward.draw(place.find('thing_icon')!.getComponent(Sprite)!);
      place.find('count')!.getComponent(Label)!.text = `${reward.count}`;
    }
    this.refresh();
  }
  private placesOf(count: number): readonly Node[] {
    return count === 1 ? [this.icon.find('item')!] : this.icon2.children;
  }

  refresh(): void {
    const next = services.sevenGiftModule.progress + 1;
    this.mask.active = this.day < next;
    this.gou.active = this.day < next;
    this.curDay.active = this.day === next;
  }

  /** What a claim brought flies to its counters; the player has it already. */
  async playGain(reply: GetSigninRewardV2Rsp): Promise<void> {
    const { effectLayer, propertyUI } = services;
    const places = this.placesOf(reply.PropertyRewards.length + reply.ItemRewards.length);
    for (const [i, { Type }] of reply.PropertyRewards.entries()) {
      propertyUI?.awaitIcons(Type);
      const from = effectLayer?.node.toLocal((places[i] ?? this.node).worldPosition);
      if (from) effectLayer?.playPropertyCollectAnimationNew({ from, propertyType: Type });
    }
    await this.waitSeconds(2);
    for (const { Type } of reply.PropertyRewards) propertyUI?.playCallBackAni(Type);
  }
}
