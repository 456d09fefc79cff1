import { clip } from '../../engine/motion/clips.ts';
import { Skeleton, type SkeletonData } from '../../engine/motion/Skeleton.ts';
import { make, node, prefab } from '../../engine/prefab.ts';
import { ColoredLabel } from '../../ui/progress/ColoredLabel.ts';
import { picture } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';

const card: SkeletonData = {
  animations: {
    animation: clip('animation', 1.3, {
      scaleX: [
        [0, 0],
        [0.13, -1, 'quadOut'],
        [0.26, 1, 'quadOut'],
        [0.8, 1],
        [1, 0.4, 'quadIn'],
      ],
      scaleY: [
        [0, 0.4],
        [0.26, 1.1, 'quadOut'],
        [0.36, 1],
        [0.8, 1],
        [1, 0.4, 'quadIn'],
      ],
      y: [
        [0.75, 0],
        [1, 420, 'quadIn'],
      ],
      opacity: [
        [0.92, 1],
        [1, 0],
      ],
    }),
  },
};

/** The piece of a jigsaw that was found, with its number. */
export default prefab(() =>
  node('jigsaw_card', {}, [
    node('feikapian', {}, [
      make(Skeleton, { data: card }),
      node('back', { size: [170, 170] }, [picture('money/jigsaw')]),
      node('num', {}, [label('', { fontSize: 90, outline: 0xffffff }), make(ColoredLabel)]),
    ]),
  ]),
);
