/*
 * Tweens the marker's node through a list of points while its skeleton loops the jump, then goes
 * back to the idle loop.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Point } from '../../engine/math.ts';
import type { Skeleton } from '../../engine/motion/Skeleton.ts';
import type { Node } from '../../engine/Node.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import { TweenUtils } from '../../ui/animation/TweenUtils.ts';

const JUMP = '3touxiangtiao_3jump';
const IDLE = '3touxiangtiao_2idle';
const SECONDS = 2;

/** The player on the map. */
export class EstateMapPosIndicator extends BaseComponent {
  static override readonly type = 'estate.EstateMapPosIndicator';
  defaultAvatar!: Node;
  spImage!: Sprite;
  spine!: Skeleton;

  /** Hops along a way. */
  async travel(points: readonly Point[]): Promise<void> {
    // Set before the jump starts, so that the later change to idle is blended over 0.2 seconds.
    this.spine.setMix(JUMP, IDLE, 0.2);
    this.spine.setAnimation(0, JUMP, true);
    await TweenUtils.TweenPoints(this.node, SECONDS, points).start().ended;
    // The map can be destroyed during the tween, so the skeleton is touched again only if this
    // component still exists.
    if (this.isValid) this.spine.setAnimation(0, IDLE, true);
  }
}
