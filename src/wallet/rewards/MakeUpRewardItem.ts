import type { Sprite } from '../../engine/Sprite.ts';
import { RewardItem } from './RewardItem.ts';

/** A reward in the middle of its cell, larger where no number is shown. */
export class MakeUpRewardItem extends RewardItem {
  static override readonly type = 'MakeUpRewardItem';
  private thingY = 0;
  private actPropY = 0;

  protected override onLoad(): void {
    super.onLoad();
    this.thingY = this.thing?.node.y ?? 0;
    this.actPropY = this.actProp?.node.y ?? 0;
  }
  override clear(): void {
    place(this.thing, 1, this.thingY);
    place(this.actProp, 1, this.actPropY);
    super.clear();
  }
  override setThing(id: number, amount = 1, hideAmount = false): void {
    super.setThing(id, amount, hideAmount);
    place(this.thing, hideAmount ? 1 : 0.9);
  }
  override setActProp(id: number, image: number, amount = 1, hideAmount = false): void {
    super.setActProp(id, image, amount, hideAmount);
    place(this.actProp, hideAmount ? 1.1 : 1);
  }
}

const place = (sprite: Sprite | null, scale: number, y = 0) => {
  if (sprite) Object.assign(sprite.node, { x: 0, y, scale });
};
