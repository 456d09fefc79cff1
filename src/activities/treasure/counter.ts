import type { FrameName } from '../../engine/frames.gen.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import { beat } from '../../engine/motion/clips.ts';
import { make, node } from '../../engine/prefab.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';

/** How much the player has of something. */
export function counter(name: string, frame: FrameName) {
  const number = label('0', { fontSize: 30, outline: colors.brown, overflow: 'shrink' });
  const made = node(name, { size: [164, 60] }, [
    node('back', { x: 4, size: [154, 50] }, [sliced('ui/counter')]),
    node('icon', { x: -52, y: 1, size: [62, 62] }, [picture(frame), make(Animation, { clips: { beat: beat() } })]),
    node('number', { x: 26, y: -1, size: [92, 40] }, number),
  ]);
  return { made, number };
}
