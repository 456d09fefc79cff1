import { Component } from '../../engine/Component.ts';
import type { Point } from '../../engine/math.ts';

/** A shape in the space of its node. */
export class PolygonCollider extends Component {
  static override readonly type = 'PolygonCollider';
  points: readonly Point[] = [];

  /** Whether a point lies within: an odd number of edges cross its height to its right. */
  contains({ x, y }: Point): boolean {
    let isInside = false;
    let before = this.points.at(-1);
    for (const point of this.points) {
      if (before && point.y > y !== before.y > y) {
        const crossing = point.x + ((y - point.y) / (before.y - point.y)) * (before.x - point.x);
        if (x < crossing) isInside = !isInside;
      }
      before = point;
    }
    return isInside;
  }
}
