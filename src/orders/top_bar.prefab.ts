import type { FrameName } from '../engine/frames.gen.ts';
import { make, node, prefab } from '../engine/prefab.ts';
import { Layout } from '../engine/ui/Layout.ts';
import { Widget } from '../engine/ui/Widget.ts';
import { PropertyType } from '../net/schema/enums.ts';
import { ButtonFixed } from '../ui/buttons/ButtonFixed.ts';
import { colors } from '../ui/widgets/colors.ts';
import { picture, sliced } from '../ui/widgets/panel.ts';
import { label } from '../ui/widgets/text.ts';
import { type Counter, PropertyUI } from './PropertyUI.ts';

const CURRENCIES: readonly [PropertyType, FrameName][] = [
  [PropertyType.Star, 'property/2-1'],
  [PropertyType.Power, 'property/3-1'],
  [PropertyType.Gold, 'property/4-1'],
  [PropertyType.Diamond, 'property/5-1'],
  [PropertyType.Crystal, 'property/1-1'],
];

function counter([type, frame]: (typeof CURRENCIES)[number]): Counter {
  const button = make(ButtonFixed);
  const icon = node('icon', { x: -58, y: 1, size: [58, 58] }, [picture(frame)]);
  const number = label('0', { fontSize: 30, outline: colors.brown, overflow: 'shrink' });
  node(`property_${type}`, { size: [156, 60] }, [
    button,
    node('back', { x: 4, size: [148, 48] }, [sliced('ui/pill')]),
    node('number', { x: 18, size: [86, 40] }, number),
    icon,
  ]);
  return { type, button, icon, number: number[0] };
}

/** What the player owns, along the upper edge. */
export default prefab(() => {
  const counters = CURRENCIES.map(counter);
  return node('top_bar', { size: [790, 64] }, [
    make(PropertyUI, { counters }),
    make(Widget, { top: 14, centerX: 0 }),
    node('row', { size: [0, 60] }, [
      make(Layout, { kind: 'row', gap: 6, grows: true }),
      ...counters.map(({ button }) => button.node),
    ]),
  ]);
});
