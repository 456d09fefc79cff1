import { Node } from '../engine/Node.ts';

/** A part of the game that shines above the dark, where it would be seen without it, until it is put back. */
export class Lifted {
  private readonly home: Node;
  private readonly index: number;
  /** stands in for its home above the dark */
  private readonly stand = new Node('lifted');

  constructor(
    private readonly node: Node,
    private readonly above: Node,
  ) {
    this.home = node.parent!;
    this.index = node.siblingIndex;
    above.add(this.stand);
    this.follow();
    this.stand.add(node);
  }

  /** Its home may move, and change its size with the window. */
  follow(): void {
    const { home, above, stand } = this;
    if (!stand.isValid || !home.isValid) return;
    stand.setSize(home.width, home.height);
    stand.worldPosition = home.worldPosition;
    stand.scale = home.worldMatrix[0] / above.worldMatrix[0];
  }
  putBack(): void {
    const { node, home, index, stand } = this;
    if (node.parent === stand && home.isValid) home.add(node, index);
    stand.destroy();
  }
}
