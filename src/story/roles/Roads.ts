import type { Point } from '../../engine/math.ts';
import { stages } from '../../estate/stages.gen.ts';

/** how far one walks across the lawn */
const NEAR = 260;

export const distance = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.y - b.y);
const nearest = (points: readonly Point[], to: Point): Point =>
  points.reduce((best, point) => (distance(point, to) < distance(best, to) ? point : best));

/** The roads of a stage, in the space of those who walk there. */
export class Roads {
  /** of each point, those to which a road leads straight on */
  private readonly next = new Map<Point, Point[]>();

  constructor(stageId: number) {
    const { height, roads, width } = stages[stageId - 1]!;
    for (const road of roads) {
      const points = road.map(([x, y]) => ({ x: x! - width / 2, y: height / 2 - y! }));
      // each begins on one of those before it
      let last = this.next.size ? nearest(this.points, points[0]!) : null;
      for (const point of points) {
        this.next.set(point, last ? [last] : []);
        if (last) this.next.get(last)!.push(point);
        last = point;
      }
    }
  }
  get points(): Point[] {
    return [...this.next.keys()];
  }

  /** The way from one place to another, without the first. */
  way(from: Point, to: Point): Point[] {
    if (distance(from, to) < NEAR) return [to];
    const way = this.between(nearest(this.points, from), nearest(this.points, to));
    // nobody goes back to where a stretch begins
    if (way.length > 1 && distance(from, way[1]!) < distance(way[0]!, way[1]!)) way.shift();
    if (way.length > 1 && distance(to, way.at(-2)!) < distance(way.at(-1)!, way.at(-2)!)) way.pop();
    return [...way, to];
  }
  /** Roads never meet again, so that there is one way only. */
  private between(from: Point, to: Point, cameFrom?: Point): Point[] {
    if (from === to) return [to];
    for (const next of this.next.get(from)!) {
      if (next === cameFrom) continue;
      const way = this.between(next, to, from);
      if (way.length) return [from, ...way];
    }
    return [];
  }
}
