import { clip, endless, on, together } from '../../engine/motion/clips.ts';
import { Skeleton, type SkeletonData } from '../../engine/motion/Skeleton.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { picture } from '../../ui/widgets/panel.ts';

const ring = (length: number, from: [size: number, opacity: number], to: [size: number, opacity: number]) =>
  on(
    'ring',
    clip('ring', length, {
      scale: [
        [0, from[0]],
        [1, to[0], 'backOut'],
      ],
      opacity: [
        [0, from[1]],
        [1, to[1]],
      ],
    }),
  );
const turn = on(
  'ring',
  clip('turn', 3, {
    angle: [
      [0, 0],
      [1, -360, 'linear'],
    ],
  }),
);
const beat = on(
  'ring',
  clip('beat', 0.75, {
    scale: [
      [0, 1],
      [0.5, 1.08],
      [1, 1],
    ],
  }),
);

const figure: SkeletonData = {
  parts: () => [node('ring', { size: [136, 136] }, [picture('ui/circle')])],
  animations: {
    chuxianfront: ring(0.18, [1.5, 0], [1, 1]),
    chuxian: endless(together(beat, turn)),
    chuxianafter: ring(0.12, [1, 1], [1.3, 0]),
    /** a charge goes into the thing */
    '5jiakucun3': ring(0.4, [1.6, 1], [0.4, 0]),
  },
};

/** Around the thing that a dragged one would act on. */
export default prefab(() => node('circle', {}, [make(Skeleton, { data: figure })]));
