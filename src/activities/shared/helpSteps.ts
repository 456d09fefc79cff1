import type { FrameName } from '../../engine/frames.gen.ts';
import type { Clip } from '../../engine/motion/Clip.ts';
import { clip, on, together } from '../../engine/motion/clips.ts';
import type { SkeletonData } from '../../engine/motion/Skeleton.ts';
import { node } from '../../engine/prefab.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';

interface Step {
  picture: FrameName;
  words: readonly [chinese: string, english: string];
}
const SIZE = [600, 220] as const;
const PITCH = 240;
/** seconds until each next step comes */
const PAUSE = 1.1;

/** A help animation: up to three steps, each with a picture and what one does, come one after the other. */
export const helpSteps = (...steps: readonly Step[]): SkeletonData => ({
  parts: () =>
    steps.map(({ picture: frame, words }, i) =>
      node(`step${i}`, { y: ((steps.length - 1) / 2 - i) * PITCH, size: SIZE }, [
        sliced('ui/cell'),
        node('picture', { x: 110 - SIZE[0] / 2, size: [150, 150] }, [picture(frame)]),
        node('words', { x: 90, size: [370, 170] }, [
          label(textOf(words), { fontSize: 32, lineHeight: 44, color: colors.brown, wrap: 370, overflow: 'shrink' }),
        ]),
      ]),
    ),
  animations: { animation: together(...steps.map((_, i) => on(`step${i}`, comeAt(i)))) },
});

/** All clips are as long as the last step's, so that they run side by side. */
function comeAt(i: number): Clip {
  const length = 3 * PAUSE;
  const start = (i * PAUSE) / length;
  const end = start + 0.35 / length;
  return clip('come', length, {
    scale: [
      [start, 0.6],
      [end, 1, 'backOut'],
    ],
    opacity: [
      [start, 0],
      [end, 1, 'linear'],
    ],
  });
}
