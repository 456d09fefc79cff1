import { Component } from './Component.ts';
import type { Node } from './Node.ts';

/**
 * Draws its node's subtree by index instead of in tree order, so that like pictures follow each other: all nodes with
 * index 0 first, equal ones in tree order. The order is made anew only after changed().
 */
export abstract class DrawOrder extends Component {
  private order: readonly Node[] | null = null;

  abstract indexOf(node: Node): number;

  changed(): void {
    this.order = null;
  }
  protected onEnable() {
    this.changed();
  }

  /** the nodes below its own, in drawing order */
  get sorted(): readonly Node[] {
    this.order ??= below(this.node)
      .map((node) => ({ node, index: this.indexOf(node) }))
      .sort((a, b) => a.index - b.index)
      .map(({ node }) => node);
    return this.order;
  }
}

const below = (node: Node): Node[] => node.children.flatMap((child) => [child, ...below(child)]);
