/*
 * Works out how far a list reaches from its beginning to the item at `index`, and makes the
 * follower that high. The first item's height stands for that of all, and gap and padding come
 * from the container's layout, or count as 0 without one.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Node } from '../../engine/Node.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { ScrollView } from '../../engine/ui/ScrollView.ts';
import { SCROLL_VIEW_HELPER_FOLLOWER_STOP_TYPE, SCROLL_VIEW_HELPER_ORDER } from './directions.ts';

/** Stretches a bar from the beginning of a list of equal items to one of them. */
export class ScrollViewHelperWithFollower extends BaseComponent {
  static override readonly type = 'ex.ScrollViewHelperWithFollower';
  static override readonly needs = [ScrollView];
  /** holds a layout and the items */
  container: Node | null = null;
  follower: Node | null = null;

  followTo(
    index: number,
    order = SCROLL_VIEW_HELPER_ORDER.BACKWARD,
    stop = SCROLL_VIEW_HELPER_FOLLOWER_STOP_TYPE.MIDDLE,
  ): void {
    const first = this.container?.children[0];
    if (!first || !this.follower) return;
    const { gap = 0, padding } = this.container!.getComponent(Layout) ?? {};
    // The padding counted is the one at the end where the order begins.
    const start = order === SCROLL_VIEW_HELPER_ORDER.FORWARD ? padding?.top : padding?.bottom;
    const between = stop === SCROLL_VIEW_HELPER_FOLLOWER_STOP_TYPE.BETWEEN;
    const end = Math.floor(between ? first.height + gap / 2 : first.height / 2);
    // With items of 80, a gap of 10 and a bottom padding of 20, index 2 gives 20 + 2 * 90 + 40 =
    // 240, or 285 between items.
    this.follower.height = (start ?? 0) + index * (first.height + gap) + end;
  }
}
