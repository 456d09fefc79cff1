import type { Sprite } from '../../engine/Sprite.ts';
import { RewardItem } from './RewardItem.ts';

/** The same cell with things and activity props in its middle, larger where no number stands below them. */
export class MakeUpRewardItem extends RewardItem {
  static override readonly type = 'MakeUpRewardItem';
  /** how high the pictures stand in the prefab */
  private readonly heights = new Map<Sprite, number>();

  protected override onLoad(): void {
    super.onLoad();
    this.noteHeights();
  }
  /** It may be filled before it loads, which moves them. */
  private noteHeights(): void {
    for (const sprite of [this.thing, this.actProp])
      if (sprite && !this.heights.has(sprite)) this.heights.set(sprite, sprite.node.y);
  }

  override clear(): void {
    this.noteHeights();
    for (const [{ node }, y] of this.heights) Object.assign(node, { x: 0, y, scale: 1 });
    super.clear();
  }
  override setThing(id: number, amount = 1, hideAmount = false): void {
    super.setThing(id, amount, hideAmount);
    centre(this.thing, hideAmount ? 1 : 0.9);
  }
  override setActProp(id: number, image: number, amount = 1, hideAmount = false): void {
    super.setActProp(id, image, amount, hideAmount);
    centre(this.actProp, hideAmount ? 1.1 : 1);
  }
}

const centre = (sprite: Sprite | null, scale: number) => sprite && Object.assign(sprite.node, { x: 0, y: 0, scale });
