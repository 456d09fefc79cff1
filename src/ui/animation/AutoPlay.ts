import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Animation } from '../../engine/motion/Animation.ts';

/** Plays the first clip of an animation from the start. */
export class AutoPlay extends BaseComponent {
  static override readonly type = 'game.AutoPlay';
  animation: Animation | null = null;
  /** -1 for no end */
  playTimes = -1;

  protected onLoad(): void {
    const [clip] = Object.values(this.animation?.clips ?? {});
    if (!clip) return;
    const state = this.animation!.createState(clip, 'default');
    state.repeatCount = this.playTimes === -1 ? Number.POSITIVE_INFINITY : this.playTimes;
    state.play();
  }
}
