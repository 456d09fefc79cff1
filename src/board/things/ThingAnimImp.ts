import { Component } from '../../engine/Component.ts';
import type { Animation } from '../../engine/motion/Animation.ts';

/** The glows of a thing's picture. */
export class ThingAnimImp extends Component {
  static override readonly type = 'merge.ThingAnimImp';
  /** around a thing that has just landed */
  landAnim!: Animation;
  /** on the floor under it */
  dibanAni!: Animation;

  guangxiao(): void {
    this.flash(this.landAnim);
  }
  diban(): void {
    this.flash(this.dibanAni);
  }
  private async flash(animation: Animation): Promise<void> {
    animation.node.active = true;
    await animation.playAsync(Object.keys(animation.clips)[0]!);
    animation.node.active = animation.isPlaying; // it may have begun anew
  }
}
