import type { FrameName } from '../engine/frames.gen.ts';
import { Animation } from '../engine/motion/Animation.ts';
import { beat } from '../engine/motion/clips.ts';
import { make, node, prefab } from '../engine/prefab.ts';
import { Layout } from '../engine/ui/Layout.ts';
import { Widget } from '../engine/ui/Widget.ts';
import { PropertyType } from '../net/schema/enums.ts';
import { ButtonFixed } from '../ui/buttons/ButtonFixed.ts';
import { LabelHelperNumAnim } from '../ui/progress/LabelHelperNumAnim.ts';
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
  const gain = make(Animation, { clips: { beat: beat(0.35, 1.25) } });
  const icon = node('icon', { x: -50, y: 1, size: [62, 62] }, [picture(frame), gain]);
  const number = make(LabelHelperNumAnim);
  node(`property_${type}`, { size: [150, 60] }, [
    button,
    node('back', { x: 4, size: [142, 50] }, [sliced('ui/counter')]),
    node('number', { x: 24, y: 1, size: [84, 40] }, [
      ...label('0', { fontSize: 30, outline: colors.brown, overflow: 'shrink' }),
      number,
    ]),
    icon,
  ]);
  return { type, button, icon, gain, number };
}

/** What the player owns, along the upper edge. */
export default prefab(() => {
  const counters = CURRENCIES.map(counter);
  const time = label('', { fontSize: 20, outline: colors.brown });
  const power = counters.find(({ type }) => type === PropertyType.Power)!;
  power.button.node.add(node('time', { x: 24, y: -34 }, time));
  return node('top_bar', { size: [790, 64] }, [
    make(PropertyUI, { counters, timeTxt: time[0] }),
    make(Widget, { top: 14, centerX: 0 }),
    node('row', { size: [0, 60] }, [
      make(Layout, { kind: 'row', gap: 10, grows: true }),
      ...counters.map(({ button }) => button.node),
    ]),
  ]);
});
