import type { Point } from '../math.ts';
import { Swarm } from '../Swarm.ts';

/** A streak behind its node, drawn as many soft dots; hide or disable it to have none. */
export class Trail extends Swarm {
  static readonly type: string = 'Trail';
  /** seconds until the streak has followed */
  seconds = 0.25;
  /** units between two dots */
  gap = 8;
  /** the size of the first dot, and the opacity */
  scale = 1;
  alpha = 0.5;
  color = 0xffffff;
  /** where it was, the newest first */
  readonly #way: (Point & { age: number })[] = [];

  /** where its newest dot is due to follow from */
  #last: Point | null = null;

  protected onEnable() {
    this.#way.length = this.dots.length = 0;
    this.#last = null;
  }

  lateUpdate(dt: number) {
    const way = this.#way;
    for (const point of way) point.age += dt;
    while (way.length && way.at(-1)!.age > this.seconds) way.pop();
    const now = this.node.worldPosition;
    const last = this.#last ?? now;
    const steps = Math.min(60, Math.floor(Math.hypot(now.x - last.x, now.y - last.y) / this.gap));
    for (let i = 1; i <= steps; i++) {
      const share = i / steps;
      const x = last.x + (now.x - last.x) * share;
      const y = last.y + (now.y - last.y) * share;
      way.unshift({ x, y, age: dt * (1 - share) });
    }
    if (steps || !this.#last) this.#last = now;
    this.draw();
  }
  private draw(): void {
    const { dots, color } = this;
    dots.length = Math.min(dots.length, this.#way.length);
    for (const [i, point] of this.#way.entries()) {
      const left = 1 - point.age / this.seconds;
      const { x, y } = this.node.toLocal(point);
      dots[i] = { x, y, scale: this.scale * left, angle: 0, alpha: this.alpha * left, color };
    }
  }
}
