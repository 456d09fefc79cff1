import { Particles } from '../../engine/motion/Particles.ts';
import type { Sparks } from './effects.ts';

/** The clips of its node's skeleton throw sparks with it. */
export class SparkThrower extends Particles {
  static override readonly type = 'SparkThrower';
  override playOnLoad = false;

  throwSparks({ frame, data }: Sparks): void {
    this.frame = frame;
    this.data = data;
    this.restart();
  }
}
