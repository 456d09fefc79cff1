import type { Point } from '../../engine/math.ts';
import type { Node } from '../../engine/Node.ts';

/** A part of the game that shines above the dark, where it would be seen without it, until it is put back. */
export class Lifted {
  private readonly home: Node;
  private readonly index: number;
  /** its place at home, and the same above the dark */
  private readonly at: Point;
  private put: Point;

  constructor(
    private readonly node: Node,
    private readonly above: Node,
  ) {
    this.home = node.parent!;
    this.index = node.siblingIndex;
    this.at = { x: node.x, y: node.y };
    this.put = { x: node.x, y: node.y };
    above.add(node);
    this.follow();
  }

  /** Its home may move, and itself within that. */
  follow(): void {
    const { node, home, above, at, put } = this;
    at.x += node.x - put.x;
    at.y += node.y - put.y;
    this.put = above.toLocal(home.toWorld(at));
    Object.assign(node, this.put);
  }
  putBack(): void {
    const { node, home, above, at, index } = this;
    if (node.parent !== above) return;
    this.follow();
    if (home.isValid) Object.assign(home.add(node, index), at);
    else node.destroy();
  }
}
