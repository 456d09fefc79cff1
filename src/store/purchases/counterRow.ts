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

function counter(type: PropertyType, frame: FrameName) {
  const number = make(LabelHelperNumAnim);
  const icon = node('icon', { x: -50, y: 1, size: [62, 62] }, [picture(frame)]);
  node('counter', { size: [156, 60] }, [
    node('back', { x: 4, size: [146, 50] }, [sliced('ui/counter')]),
    node('number', { x: 24, y: -1, size: [88, 40] }, [
      ...label('0', { fontSize: 30, outline: colors.brown, overflow: 'shrink' }),
      number,
    ]),
    icon,
  ]);
  return { type, number, icon };
}

/** A row with the four currencies that a shop takes or gives. */
export function shopCounters(props: NodeProps): ShopCounters {
  const counters = [
    counter(PropertyType.Power, 'property/3-1'),
    counter(PropertyType.Gold, 'property/4-1'),
    counter(PropertyType.Diamond, 'property/5-1'),
    counter(PropertyType.AdvertTicket, 'property/6-1'),
  ];
  const made = make(ShopCounters, { counters });
  node('counters', { size: [0, 60], ...props }, [
    made,
    make(Layout, { kind: 'row', gap: 8, grows: true }),
    ...counters.map(({ icon }) => icon.parent!),
  ]);
  return made;
}
