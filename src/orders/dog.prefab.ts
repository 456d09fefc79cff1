import '../engine/frames/activities.gen.ts';
import { Skeleton, type SkeletonData } from '../engine/motion/Skeleton.ts';
import { make, node, prefab } from '../engine/prefab.ts';
import { ButtonFixed } from '../ui/buttons/ButtonFixed.ts';
import { figureParts } from '../ui/figure.ts';
import { clips, mascot } from '../ui/people.gen.ts';
import { redDot } from '../ui/widgets/cell.ts';
import { picture } from '../ui/widgets/panel.ts';
import { Dog } from './Dog.ts';

const size = [112, 200] as const;
const figure = { y: -96, scale: 0.82 };
const { happy2, idle2 } = clips.mascot;
const plain: SkeletonData = {
  parts: () => figureParts(mascot.parts),
  skins: mascot.skins,
  animations: clips.mascot,
};
/** with a bingo card before him */
const withCard: SkeletonData = {
  ...plain,
  parts: () => [
    ...figureParts(mascot.parts),
    node('card', { x: 4, y: 28, angle: 6, size: [96, 96] }, [picture('hud/welcome')]),
  ],
  animations: { idle: idle2!, ke1: happy2! },
};

/** The mascot, sitting in front of the fence. */
export default prefab(() => {
  const dog = make(Skeleton, { data: plain, animation: 'idle2' });
  const anchor = node('anchor', { ...figure, y: -40 });
  const [newbieSp, newbieSp1001] = [make(Skeleton, { data: withCard }), make(Skeleton, { data: withCard })];
  const newbieBtn = make(ButtonFixed);
  const newbieRed = redDot({ x: 40, y: 40, active: false });
  const newbieNode = node('newbie', { size, active: false }, [
    newbieBtn,
    ...[newbieSp, newbieSp1001].map((skeleton) => node('figure', figure, [skeleton])),
    newbieRed,
  ]);
  return node('dog', { size }, [
    make(Dog, { dog, anchor, newbieNode, newbieSp, newbieSp1001, newbieBtn, newbieRed }),
    node('figure', figure, [dog]),
    newbieNode,
    anchor,
  ]);
});
