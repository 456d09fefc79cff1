import type { Component } from '../../../engine/Component.ts';
import type { Node } from '../../../engine/Node.ts';

const BELOW = 24;

/** Ends a section, which hangs from its upper edge, below the last row of goods that is shown. */
export function fitHeight(section: Node, goods: readonly Component[]): void {
  const shown = goods.filter(({ node }) => node.active);
  const depth = Math.max(0, ...shown.map(({ node }) => node.height / 2 - node.y));
  if (depth) section.height = depth + BELOW;
}
