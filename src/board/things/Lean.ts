import type { Point } from '../../engine/math.ts';
import { curves } from '../../engine/motion/easing.ts';
import { type Tween, tween } from '../../engine/motion/Tween.ts';
import type { Node } from '../../engine/Node.ts';

/** how far a picture leans, in shares of the drawn curve, and how much of that its padlock goes along */
const REACH = 300;
const PADLOCK = 0.3;

/** Lets a thing lean towards one that it could be merged with, again and again. */
export class Lean {
  private running: Tween | null = null;

  constructor(
    private readonly picture: Node,
    private readonly padlock: Node,
  ) {}

  start(from: Point, to: Point, seconds: number, eachTime: () => void): void {
    this.stop();
    const way = Math.hypot(to.x - from.x, to.y - from.y) || 1;
    const x = ((to.x - from.x) / way) * REACH;
    const y = ((to.y - from.y) / way) * REACH;
    this.running = tween(this.picture)
      .call(eachTime)
      .to(seconds, {}, { onUpdate: (ratio) => this.place(x * curves.lean(ratio), y * curves.lean(ratio)) })
      .repeat()
      .start();
  }
  stop(): void {
    if (!this.running) return;
    this.running.stop();
    this.running = null;
    this.place(0, 0);
  }
  private place(x: number, y: number): void {
    Object.assign(this.picture, { x, y });
    Object.assign(this.padlock, { x: x * PADLOCK, y: y * PADLOCK });
  }
}
