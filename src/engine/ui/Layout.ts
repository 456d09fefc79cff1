import { Component } from '../Component.ts';
import type { Node } from '../Node.ts';

/** Places its node's active children one after the other, from the left or from the top. */
export class Layout extends Component {
  static readonly type = 'Layout';
  kind: 'row' | 'column' = 'column';
  gap = 0;
  padding = { left: 0, right: 0, top: 0, bottom: 0 };
  /** whether the node takes the length of all children */
  grows = false;

  protected onEnable() {
    this.apply();
  }
  lateUpdate() {
    this.apply();
  }

  /** Places them at once, for whoever reads places or sizes next. */
  apply() {
    const { node, gap, padding } = this;
    const row = this.kind === 'row';
    const shown = node.children.filter((child) => child.active);
    // without the scale, or a child that springs up would push the others about
    const length = (child: Node) => (row ? child.width : child.height);

    if (this.grows) {
      const ends = row ? padding.left + padding.right : padding.top + padding.bottom;
      const all = shown.reduce((sum, child) => sum + length(child), ends + gap * Math.max(0, shown.length - 1));
      if (row) node.width = all;
      else node.height = all;
    }
    const { x, y, height } = node.rect;
    let at = row ? x + padding.left : y + height - padding.top;
    for (const child of shown) {
      const size = length(child);
      if (row) child.x = at + size * child.anchorX;
      else child.y = at - size * (1 - child.anchorY);
      at += row ? size + gap : -size - gap;
    }
  }
}
