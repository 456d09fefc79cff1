import type { FrameName } from '../../engine/frames.gen.ts';
import type { NodeProps } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { Layout } from '../../engine/ui/Layout.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import { LabelHelperNumAnim } from '../../ui/progress/LabelHelperNumAnim.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { ShopCounters } from './ShopCounters.ts';

const { AdvertTicket, Diamond, Gold, Power } = PropertyType;
const PICTURES = {
  [Power]: 'property/3-1',
  [Gold]: 'property/4-1',
  [Diamond]: 'property/5-1',
  [AdvertTicket]: 'property/6-1',
} as const satisfies { [type: number]: FrameName };
type Counted = keyof typeof PICTURES;

function counter(type: Counted) {
  const number = make(LabelHelperNumAnim);
  const icon = node('icon', { x: -50, y: 1, size: [62, 62] }, [picture(PICTURES[type])]);
  node('counter', { size: [156, 60] }, [
    node('back', { x: 4, size: [146, 50] }, [sliced('ui/counter')]),
    node('number', { x: 24, y: -1, size: [88, 40] }, [
      label('0', { fontSize: 30, outline: colors.brown, overflow: 'shrink' }),
      number,
    ]),
    icon,
  ]);
  return { type, number, icon };
}

/** A row with the currencies that a shop takes or gives. */
export function shopCounters(
  props: NodeProps,
  types: readonly Counted[] = [Power, Gold, Diamond, AdvertTicket],
): ShopCounters {
  const counters = types.map(counter);
  const made = make(ShopCounters, { counters });
  node('counters', { size: [0, 60], ...props }, [
    made,
    make(Layout, { kind: 'row', gap: 8, grows: true }),
    ...counters.map(({ icon }) => icon.parent!),
  ]);
  return made;
}
