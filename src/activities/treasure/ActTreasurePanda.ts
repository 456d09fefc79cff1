import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Skeleton } from '../../engine/motion/Skeleton.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';

/** The panda who climbs; he likes to be tickled. */
export class ActTreasurePanda extends BaseComponent {
  static override readonly type = 'ActTreasurePanda';
  pandaSpine!: Skeleton;
  btn!: ButtonFixed;

  protected onLoad(): void {
    this.pandaSpine.addAnimation(0, 'idle', true);
    this.btn.node.on('click', () => this.play('dianjifankui'), this);
  }
  /** Plays some animations one after the other, and goes on idling. */
  play(...names: readonly [string, ...string[]]): void {
    const [first, ...others] = names;
    this.pandaSpine.setAnimation(0, first);
    for (const name of others) this.pandaSpine.addAnimation(0, name);
    this.pandaSpine.addAnimation(0, 'idle', true);
  }
}
