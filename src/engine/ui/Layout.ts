import { Component } from '../Component.ts';
import type { Node } from '../Node.ts';

/** Places its node's active children one after the other, from the left or from the top, or in rows of some each. */
export class Layout extends Component {
  static readonly type = 'Layout';
  kind: 'row' | 'column' = 'column';
  gap = 0;
  /** how many of a 'row' stand side by side, before the next begin below them; all, if it is 0 */
  perRow = 0;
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
    // those below give their lengths first, or what is nested lay in a heap for some frames
    for (const child of shown) {
      const inner = child.getComponent(Layout);
      if (inner?.enabled && inner.grows) inner.apply();
    }
    if (this.perRow) {
      this.applyRows(shown);
      return;
    }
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
  /** All children are as large as the first. */
  private applyRows(shown: readonly Node[]) {
    const { node, gap, padding, perRow } = this;
    const { width, height } = shown[0] ?? { width: 0, height: 0 };
    const rows = Math.ceil(shown.length / perRow);
    if (this.grows) {
      const columns = Math.min(perRow, shown.length);
      node.setSize(
        padding.left + padding.right + columns * (width + gap) - gap,
        padding.top + padding.bottom + rows * (height + gap) - gap,
      );
    }
    const { x, y, height: whole } = node.rect;
    for (const [i, child] of shown.entries()) {
      child.x = x + padding.left + (i % perRow) * (width + gap) + width * child.anchorX;
      const row = Math.floor(i / perRow);
      child.y = y + whole - padding.top - row * (height + gap) - height * (1 - child.anchorY);
    }
  }
}
