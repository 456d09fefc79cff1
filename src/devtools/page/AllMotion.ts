/*
 * Keeps the motion view going without input. The clips are restarted by a timer, the figure by the
 * end of its own animation, and the stars by the figure's 'landed' event. The fields have to be
 * set before onLoad, which uses them at once.
 */
import { Component } from '../../engine/Component.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import type { Particles } from '../../engine/motion/Particles.ts';
import type { Skeleton } from '../../engine/motion/Skeleton.ts';
import { tween } from '../../engine/motion/Tween.ts';
import type { Node } from '../../engine/Node.ts';

/** Plays every clip over and over, and lets the figure jump. */
export class AllMotion extends Component {
  figure!: Skeleton;
  stars!: Particles;
  flying!: Node;

  protected onLoad() {
    this.playAll();
    this.figure.node.on('landed', () => this.stars.restart());
    this.figure.completeListener = () => {
      this.figure.setAnimation(0, 'happy');
      this.figure.addAnimation(0, 'idle');
    };
    // The second leg ends at (40, -560), where the prefab places the node, so the repeats join
    // without a jump.
    tween(this.flying)
      .to(1.1, { x: 300, y: -440 }, { easing: 'sineInOut' })
      .to(1.1, { x: 40, y: -560 }, { easing: 'sineInOut' })
      .repeat()
      .start();
  }
  private playAll() {
    for (const animation of this.node.findComponents(Animation)) animation.play();
    // Schedules itself again, so all clips start together every 2.4 seconds.
    this.scheduleOnce(() => this.playAll(), 2.4);
  }
}
