import { BaseComponent } from '../../core/BaseComponent.ts';
import { Animation } from '../../engine/motion/Animation.ts';

/** Plays the clips of its node and waits for their ends. */
export class AnimationHelperAsync extends BaseComponent {
  static override readonly type = 'ex.AnimationHelperAsync';
  static override readonly needs = [Animation];

  play(clip: string): void {
    this.node.getComponent(Animation)?.play(clip);
  }
  /** Plays a clip once; a clip that doesn't exist ends at once and calls nothing. */
  async playAsync(clip: string, ended?: () => void): Promise<void> {
    const state = this.node.getComponent(Animation)?.getState(clip);
    if (!state) return;
    await state.playAsync();
    ended?.();
  }
}
