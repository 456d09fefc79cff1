import { platform } from '../../engine/platform.ts';

/** Numbers that a seed decides. */
export class Random {
  seed: number;

  constructor(seed = 0) {
    this.seed = seed || platform.now();
  }
  /** from min to max - 1 for whole numbers */
  nextRandomInRange(min: number, max: number): number {
    this.seed = (9301 * this.seed + 49297) % 233280;
    return Math.trunc(min + (this.seed * (max - min)) / 233280);
  }
}
