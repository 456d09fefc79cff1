import type { FrameName } from '../../engine/frames.gen.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { Canvas, Widget } from '../../engine/ui/Widget.ts';
import { LabelHelperNumAnim } from '../../ui/progress/LabelHelperNumAnim.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { barClips } from '../barClips.ts';
import { PropertyPart } from './PropertyPart.ts';

const WIDTH = 172;

function counter(frame: FrameName, place: number): LabelHelperNumAnim {
  const number = make(LabelHelperNumAnim);
  const look = { fontSize: 30, outline: colors.brown, overflow: 'shrink' } as const;
  node('counter', { x: (place - 1.5) * WIDTH, size: [WIDTH - 14, 54] }, [
    sliced('ui/counter'),
    node('icon', { x: -58, size: [60, 60] }, [picture(frame)]),
    node('number', { x: 22, y: 1, size: [94, 40] }, [label('0', look), number]),
  ]);
  return number;
}

/** For popups of any size: at the upper edge of the screen. */
export default prefab(() => {
  const counters = {
    power: counter('property/3-1', 0),
    gold: counter('property/4-1', 1),
    diamond: counter('property/5-1', 2),
    adTicket: counter('property/6-1', 3),
  };
  const anim = make(Animation, { clips: barClips });
  return node('property_part', {}, [
    make(Canvas),
    make(PropertyPart, { anim, ...counters }),
    node('edge', { size: [WIDTH * 4, 70] }, [
      make(Widget, { top: 14, centerX: 0, clear: true }),
      node('strip', {}, [anim, ...Object.values(counters).map((number) => number.node.parent!)]),
    ]),
  ]);
});
