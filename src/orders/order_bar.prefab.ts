import { Mask } from '../engine/Mask.ts';
import { make, node, type Prefab, prefab } from '../engine/prefab.ts';
import { Layout } from '../engine/ui/Layout.ts';
import { ScrollView } from '../engine/ui/ScrollView.ts';
import { colors } from '../ui/widgets/colors.ts';
import { sliced } from '../ui/widgets/panel.ts';
import { label } from '../ui/widgets/text.ts';
import { OrderContent, type PassSlot } from './OrderContent.ts';
import { OrderUnlockTips } from './OrderUnlockTips.ts';
import orderElem from './order_element.prefab.ts';
import orderTray, { CARD } from './order_tray.prefab.ts';

const WIDTH = 675;
/** room for guests who jump, and for the buttons, which hang lower than the cards */
const [ABOVE, BELOW] = [60, 20];
const SHIFT = (ABOVE - BELOW) / 2;

/**
 * The strip of orders along the fence.
 * @param taskBubble leads to what can be built
 * @param orderEx hangs up the season pass's card
 */
export function orderBar(taskBubble: Prefab | null = null, orderEx: PassSlot | null = null) {
  const lbTips = label('', { fontSize: 30, color: colors.brown, overflow: 'shrink' });
  const orderUnlockTips = make(OrderUnlockTips, { lbTips });
  const content = node('orders', { y: -SHIFT, size: [0, CARD.height], anchor: [0, 0.5] }, [
    make(Layout, { kind: 'row', gap: 6, grows: true }),
    node('unlock', { size: [360, CARD.height], anchor: [0, 0.5] }, [
      orderUnlockTips,
      node('sign', { x: 180, y: -16, size: [360, 100] }, [
        sliced('order/card'),
        node('text', { size: [320, 60] }, lbTips),
      ]),
    ]),
  ]);
  const scroll = make(ScrollView, { content, horizontal: true, vertical: false });
  content.attach(make(OrderContent, { orderTray, orderElem, taskBubble, orderUnlockTips, scroll, orderEx }));
  const size = [WIDTH, CARD.height + ABOVE + BELOW] as const;
  if (orderEx) content.attach(orderEx);
  const orderMask = node('order_mask', { y: SHIFT, size, anchor: [0, 0.5] }, [
    make(Mask),
    node('view', { size, anchor: [0, 0.5] }, [content]),
  ]);
  node('order_scroll', { size: [WIDTH, CARD.height], anchor: [0, 0.5] }, [scroll, orderMask]);
  return { orderNode: scroll, orderMask };
}

/** By itself, hidden until the modules are there. */
export default prefab(() => Object.assign(orderBar().orderNode.node, { x: -WIDTH / 2, active: false }));
