import type { Point } from '../../engine/math.ts';
import { type Tween, tween } from '../../engine/motion/Tween.ts';
import type { Node } from '../../engine/Node.ts';

export const TweenUtils = {
  /** A tween that moves a node along a polyline at one speed; the caller starts it. */
  TweenPoints(node: Node, seconds: number, points: readonly Point[]): Tween<Node> {
    const [first] = points;
    if (!first) throw new Error('[TweenUtils] tween points paths can not be empty.');
    node.x = first.x;
    node.y = first.y;
    /** the way from the first point to each */
    const ways = [0];
    for (const [i, { x, y }] of points.slice(1).entries())
      ways.push(ways[i]! + Math.hypot(x - points[i]!.x, y - points[i]!.y));
    const length = ways.at(-1)!;

    return tween(node).to(
      seconds,
      {},
      {
        onUpdate(ratio) {
          const way = ratio * length;
          const next = ways.findIndex((to) => to > way);
          const to = points.at(next)!; // the last point at the end
          const from = points[next - 1] ?? to;
          const share = next > 0 ? (way - ways[next - 1]!) / (ways[next]! - ways[next - 1]!) : 1;
          node.x = from.x + (to.x - from.x) * share;
          node.y = from.y + (to.y - from.y) * share;
        },
      },
    );
  },
};
