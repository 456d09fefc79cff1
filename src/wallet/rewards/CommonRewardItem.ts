import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Label } from '../../engine/Label.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import { tween } from '../../engine/motion/Tween.ts';
import type { SizeLimitedScaler } from '../../ui/SizeLimitedScaler.ts';
import type { Cell } from './cells.ts';
import { rewardPicture } from './pictures.ts';

/** One reward of a panel: its picture and how much of it there is. */
export class CommonRewardItem extends BaseComponent {
  static override readonly type = 'effect.CommonRewardItem';
  slsItem!: SizeLimitedScaler;
  lbNum!: Label;
  /** its first clip brings the cell in, the second goes on after that */
  anim!: Animation;
  data!: Cell;

  /** @param size the side of the box that the picture fits */
  setData(data: Cell, size: number, fontSize: number): void {
    this.data = data;
    this.slsItem.limitedWidth = this.slsItem.limitedHeight = size;
    this.slsItem.spriteFrame = rewardPicture(data);
    this.lbNum.text = data.count;
    this.lbNum.fontSize = fontSize;
    this.lbNum.node.y = -size / 2;
  }

  async playAppear(delay = 0): Promise<void> {
    this.node.active = false;
    if (delay > 0) await tween(this.node).delay(delay).waitComplete();
    if (!this.isValid) return;
    this.node.active = true;
    playSound(AudioName.STAR_REWARD_ICON);
    const [first, then] = Object.keys(this.anim.clips);
    await this.anim.playAsync(first!);
    if (this.isValid && then) this.anim.play(then);
  }
}
