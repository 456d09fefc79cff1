import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Skeleton } from '../../engine/motion/Skeleton.ts';
import type { SizeLimitedScaler } from '../../ui/SizeLimitedScaler.ts';

/** One thing that comes out of the star chest, before its glow. */
export class BoxRewardItem extends BaseComponent {
  static override readonly type = 'effect.BoxRewardItem';
  skeleton!: Skeleton;
  slsImage!: SizeLimitedScaler;
}
