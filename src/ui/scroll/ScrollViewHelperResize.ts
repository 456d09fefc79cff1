/*
 * Adds up the widths of a row's active items with gaps and padding, caps the sum at the length the
 * list had on loading, and gives the result to the nodes in `nodeList`. The scroll view is elastic
 * only if the items need more than that length.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Node } from '../../engine/Node.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { SCROLL_VIEW_HELPER_DIRECTION } from './directions.ts';

/** Makes a list as short as its items; a longer one keeps its length and scrolls. */
export class ScrollViewHelperResize extends BaseComponent {
  static override readonly type = 'ex.ScrollViewHelperResize';
  static override readonly needs = [ScrollView];
  dir = SCROLL_VIEW_HELPER_DIRECTION.HORIZONTAL;
  /** resized together */
  nodeList: readonly Node[] = [];
  private fixedLength = 0;

  /**
   * Read once, so the limit stays the same even if `syncResize` later changes this very node.
   */
  protected onLoad(): void {
    this.fixedLength = this.dir === SCROLL_VIEW_HELPER_DIRECTION.HORIZONTAL ? this.node.width : this.node.height;
  }

  syncResize(length: number): void {
    for (const node of this.nodeList) {
      if (this.dir === SCROLL_VIEW_HELPER_DIRECTION.HORIZONTAL) node.width = length;
      else node.height = length;
    }
  }
  autoResize(): void {
    if (this.dir !== SCROLL_VIEW_HELPER_DIRECTION.HORIZONTAL) return;
    const scroll = this.node.getComponent(ScrollView)!;
    const { children } = scroll.content;
    const { gap = 0, padding } = scroll.content.getComponent(Layout) ?? {};
    let length = (padding?.left ?? 0) + (padding?.right ?? 0);
    // Three items of 100 with gaps of 10 and a padding of 5 on either side make 330; the first
    // child brings no gap.
    for (const child of children) if (child.active) length += child.width + (child === children[0] ? 0 : gap);
    scroll.elastic = length > this.fixedLength;
    this.syncResize(Math.min(length, this.fixedLength));
  }
}
