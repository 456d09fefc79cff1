import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Node } from '../../engine/Node.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { SCROLL_VIEW_HELPER_ORDER } from './directions.ts';

/** Scrolls a list of equal items to one of them. */
export class ScrollViewHelperLocate extends BaseComponent {
  static override readonly type = 'ex.ScrollViewHelperLocate';
  static override readonly needs = [ScrollView];
  scroll: ScrollView | null = null;
  /** holds a layout and the items */
  container: Node | null = null;

  /** Brings the viewport's lower edge to that of the item, counted from the top. */
  scrollToIndexVer(index: number, order: SCROLL_VIEW_HELPER_ORDER, seconds: number, eased: boolean): void {
    const { container } = this;
    const first = container?.children[0];
    if (!container || !first) return;
    const layout = container.getComponent(Layout);
    layout?.apply();
    const way = container.height - this.node.height;
    if (way === 0) return;
    const { gap = 0, padding } = layout ?? {};
    const reach = (padding?.top ?? 0) + (index + 1) * first.height + index * gap;
    const share = order === SCROLL_VIEW_HELPER_ORDER.BACKWARD ? (container.height - reach) / way : 0;
    this.scroll?.scrollToShare({ y: Math.min(1, Math.max(0, share)) }, seconds, eased);
  }
}
