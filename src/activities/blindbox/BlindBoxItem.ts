import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Animation } from '../../engine/motion/Animation.ts';
import type { Node } from '../../engine/Node.ts';
import type { Button } from '../../engine/ui/Button.ts';
import type { UniProp } from '../../net/schema/gen/gamesrv.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import { showPrize } from './showPrize.ts';

type Chosen = (box: BlindBoxItem) => void;

/** One blind box. */
export class BlindBoxItem extends BaseComponent {
  static override readonly type = 'ui.BlindBoxItem';
  rewardItem!: RewardItem;
  boxAnim!: Animation;
  /** the mark of the chosen one */
  select!: Node;
  btn!: Button;
  boxId = -1;
  isOpened = false;
  private chosen: Chosen | null = null;

  protected onLoad(): void {
    this.btn.node.on('click', () => {
      playSound(AudioName.BUTTON_CLICK);
      this.chosen?.(this);
    });
    this.rewardItem.node.active = this.select.active = false;
    this.play('anim_manghe_0.8idle');
  }

  setData(boxId: number, isOpened: boolean, prize: UniProp | undefined, chosen: Chosen): void {
    Object.assign(this, { boxId, isOpened, chosen });
    this.play(isOpened ? 'anim_manghe_baokai_idle' : 'anim_manghe_0.8idle');
    this.select.active = false;
    this.rewardItem.node.active = isOpened;
    this.btn.node.active = !isOpened;
    if (prize) this.setReward(prize);
  }
  setBoxItemSelected(isSelected: boolean): void {
    if (this.isOpened) return;
    this.play(isSelected ? 'anim_manghe_xuanzhong' : 'anim_manghe_0.8idle', 2);
    this.select.active = isSelected;
  }
  /** It bursts open. */
  playBoxOpenAnim(): void {
    this.play('anim_manghe_baokai');
    this.scheduleOnce(() => {
      this.rewardItem.node.active = true;
    }, 0.0002);
  }
  /** The player opened this one. */
  setSelfOpenStatus(): void {
    this.select.active = true;
    this.play('anim_manghe_baokai_idle2');
  }
  setReward(prize: UniProp): void {
    showPrize(this.rewardItem, prize);
  }

  private play(clip: string, speed = 1): void {
    this.boxAnim.play(clip);
    const state = this.boxAnim.getState(clip);
    if (state) state.speed = speed;
  }
}
