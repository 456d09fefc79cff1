import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Skeleton } from '../../engine/motion/Skeleton.ts';
import type { SizeLimitedScaler } from '../../ui/SizeLimitedScaler.ts';

/** A reward that rises out of the box, with its glow behind it. */
export class BoxRewardItem extends BaseComponent {
  static override readonly type = 'effect.BoxRewardItem';
  skeleton!: Skeleton;
  slsImage!: SizeLimitedScaler;
}
