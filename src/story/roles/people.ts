import { Skeleton } from '../../engine/motion/Skeleton.ts';
import { make, node, type Prefab, prefab } from '../../engine/prefab.ts';
import { Roles } from '../../estate/stage/Roles.ts';
import { figureParts } from '../../ui/figure.ts';
import { clips, figures, magic } from '../../ui/people.gen.ts';
import { RoleCtrl } from './RoleCtrl.ts';

const HAND = 'hip/armRight/hand';

/** A skeleton for each side, and the magic that shines in the right hand. */
const person = (who: 'girl' | 'boy'): Prefab =>
  prefab(() => {
    const side = (view: 'front' | 'back') =>
      make(Skeleton, { data: { parts: () => figureParts(figures[who][view]), animations: clips[who] } });
    const [frontSkeleton, backSkeleton] = [side('front'), side('back')];
    const [magicAttachment] = figureParts([magic[who]]);
    return node(who, {}, [
      make(RoleCtrl, {
        frontSkeleton,
        backSkeleton,
        magicAttachment: magicAttachment!,
        magicSlotPathFront: HAND,
        magicSlotPathBack: HAND,
      }),
      node('front', {}, [frontSkeleton]),
      node('back', {}, [backSkeleton]),
      magicAttachment!,
    ]);
  });

/** One skeleton with both sides. */
const dog = prefab(() => {
  const { front, back } = figures.dog;
  const parts = () => [node('front', {}, figureParts(front)), node('back', {}, figureParts(back))];
  const skeleton = make(Skeleton, { data: { parts, animations: clips.dog } });
  return node('dog', {}, [
    make(RoleCtrl, { frontSkeleton: skeleton, backSkeleton: skeleton, magicAttachment: null }),
    node('figure', {}, [skeleton]),
  ]);
});

/** How fast people come to a place: units in a second, and the seconds that it takes at least and at most. */
export const walk = { speed: 420, shortest: 0.9, longest: 1.8 };

/** Who walks about the estate. */
export const people = [
  { role: Roles.Girl, prefab: person('girl') },
  { role: Roles.Boy, prefab: person('boy') },
  { role: Roles.Dog, prefab: dog },
];
