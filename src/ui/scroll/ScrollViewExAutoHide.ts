import type { Node } from '../../engine/Node.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { SCROLL_VIEW_HELPER_DIRECTION } from './directions.ts';

/**
 * Hides the first child of each item that lies far outside the viewport. The item itself stays and keeps its place in
 * the layout.
 */
export class ScrollViewExAutoHide extends ScrollView {
  static override readonly type = 'ex.ScrollViewExAutoHide';
  /** the viewport */
  mask: Node | null = null;
  dir = SCROLL_VIEW_HELPER_DIRECTION.HORIZONTAL;
  autoHide = true;

  protected override onEnable(): void {
    super.onEnable();
    for (const type of ['scroll-began', 'scrolling', 'size-changed']) this.node.on(type, this.onScroll, this);
  }

  onScroll(): void {
    if (!this.autoHide || !this.mask) return;
    const { content, mask, offset } = this;
    const { x: left, y, height } = content.rect;
    const top = y + height;
    for (const item of content.children) {
      const shown = item.children[0];
      if (!shown) continue;
      // the distance from the content's beginning, growing along the list
      const [at, length, from, size] =
        this.dir === SCROLL_VIEW_HELPER_DIRECTION.VERTICAL
          ? [top - item.y, item.height, offset.y, mask.height]
          : [item.x - left, item.width, -offset.x, mask.width];
      shown.active = at >= from - length && at <= from + size + length / 2;
    }
  }
}
