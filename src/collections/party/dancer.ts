import { clip } from '../../engine/motion/clips.ts';
import { Skeleton, type SkeletonData } from '../../engine/motion/Skeleton.ts';
import { make, node, type Prefab, prefab } from '../../engine/prefab.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture } from '../../ui/widgets/panel.ts';
import { label } from '../../ui/widgets/text.ts';
import { suitFigure } from '../wardrobe/suitFigure.ts';
import { DjDancer } from './DjDancer.ts';

/** The ring of light in which somebody appears. */
const arrival: SkeletonData = {
  parts: () => [node('ring', { size: [150, 60] }, [picture('effect/ring')])],
  animations: {
    arrive: {
      ...clip('arrive', 0.6, {}),
      tracks: [
        {
          path: 'ring',
          property: 'scale',
          keys: [
            [0, 0.2],
            [1, 1.5, 'quadOut'],
          ],
        },
        {
          path: 'ring',
          property: 'opacity',
          keys: [
            [0, 1],
            [1, 0],
          ],
        },
      ],
    },
  },
};

/** Somebody on the dance floor, who stands on the node's place in one suit. */
export const dancer = (suit: number): Prefab =>
  prefab(() => {
    const dancerSkeleton = make(Skeleton, { data: suitFigure(suit) });
    const effectSkeleton = make(Skeleton, { data: arrival, animation: 'arrive', loop: false });
    const name = label('', { fontSize: 26, color: colors.white, outline: colors.violet, overflow: 'shrink' });
    return node(`dj_dancer_${suit}`, {}, [
      make(DjDancer, { nickLabel: name, dancerSkeleton, effectSkeleton }),
      node('effect', {}, [effectSkeleton]),
      node('figure', { scale: 1.2 }, [node('dancer', {}, [dancerSkeleton])]),
      node('name', { y: 266, size: [176, 36] }, name),
    ]);
  });
