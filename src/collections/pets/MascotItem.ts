import type { Skeleton } from '../../engine/motion/Skeleton.ts';
import { RewardItem } from '../../wallet/rewards/RewardItem.ts';

const GLAD = 'happy2';
const IDLE = 'idle2';

/** Shows a skin on the mascot himself, who is glad about it. */
export class MascotItem extends RewardItem {
  static override readonly type = 'ui.MascotItem';
  dog!: Skeleton;

  override setPetSkin(id: number): void {
    this.dog.setSkin(`skin_${id}`);
    this.dog.setAnimation(0, GLAD);
    this.dog.addAnimation(0, IDLE, true);
  }
}
