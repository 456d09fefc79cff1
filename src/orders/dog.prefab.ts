/*
 * Builds the mascot's node along with two hidden entries, one for the jigsaw and one for the
 * newbie card, that stand in the same place with figures of their own. The figures reuse the
 * mascot's parts and its idle and happy clips under other animation names. The Dog component gets
 * references to the very skeletons, buttons and nodes that are hung into the tree below it.
 */
import '../engine/frames/activities.gen.ts';
import { beat, endless, on, sway, together } from '../engine/motion/clips.ts';
import { Skeleton, type SkeletonData } from '../engine/motion/Skeleton.ts';
import { make, node, prefab } from '../engine/prefab.ts';
import { ButtonFixed } from '../ui/buttons/ButtonFixed.ts';
import { figureParts } from '../ui/figure.ts';
import { mascotFigure } from '../ui/mascot.ts';
import { clips, mascot } from '../ui/people.gen.ts';
import { redDot } from '../ui/widgets/cell.ts';
import { picture } from '../ui/widgets/panel.ts';
import { Dog } from './Dog.ts';

const size = [112, 200] as const;
const figure = { y: -96, scale: 0.82 };
const { happy2, idle2 } = clips.mascot;
/** with a bingo card before him */
const withCard: SkeletonData = {
  ...mascotFigure,
  // A function, so that parts are made when it is called and the two skeletons with this data
  // needn't share nodes.
  parts: () => [
    ...figureParts(mascot.parts),
    node('card', { x: 4, y: 28, angle: 6, size: [96, 96] }, [picture('hud/welcome')]),
  ],
  animations: { idle: idle2!, ke1: happy2! },
};
const puzzle = () => node('puzzle', { x: 30, y: 42, size: [92, 92] }, [picture('hud/jigsaw')]);
/**
 * The clip finds its node by name, so this has to match the name given in puzzle().
 */
const waits = on('puzzle', endless(sway(2.6, 5)));
/**
 * Lasts as long as the happy clip, so that mascot and puzzle end together when both play.
 */
const grows = on('puzzle', beat(happy2!.length, 1.35));
const withPuzzle: SkeletonData = {
  ...mascotFigure,
  parts: () => [...figureParts(mascot.parts), puzzle()],
  animations: { idle_pingtu: together(idle2!, waits), shouka_pingtu: together(happy2!, grows) },
};

/** A button as large as the mascot, with figures that stand there. */
function entry(name: string, skeletons: readonly Skeleton[], dot: ReturnType<typeof node>) {
  const button = make(ButtonFixed);
  // Starts inactive, so an entry stays unseen until its node is switched on.
  const made = node(name, { size, active: false }, [
    button,
    ...skeletons.map((skeleton) => node('figure', figure, [skeleton])),
    dot,
  ]);
  return { button, node: made };
}

/** The mascot, sitting in front of the fence. */
export default prefab(() => {
  const dog = make(Skeleton, { data: mascotFigure, animation: 'idle2' });
  // The later y wins over the spread one: the anchor sits at -40 instead of -96 but keeps the
  // scale of 0.82.
  const anchor = node('anchor', { ...figure, y: -40 });

  const jigsaw_sp = make(Skeleton, { data: { ...mascotFigure, animations: { idle: idle2!, shouka: happy2! } } });
  // The puzzle without a mascot; its animation names are those of withPuzzle, where the mascot
  // moves along.
  const jigsaw_sp2 = make(Skeleton, {
    data: { parts: () => [puzzle()], animations: { idle_pingtu: waits, shouka_pingtu: grows } },
  });
  const jigsaw1001 = make(Skeleton, { data: withPuzzle });
  const jigsawBtn_redDot = node('friends', { x: 40, y: 40, size: [44, 44] });
  const jigsaw = entry('jigsaw', [jigsaw_sp, jigsaw_sp2, jigsaw1001], jigsawBtn_redDot);

  const [newbieSp, newbieSp1001] = [make(Skeleton, { data: withCard }), make(Skeleton, { data: withCard })];
  const newbieRed = redDot({ x: 40, y: 40, active: false });
  const newbie = entry('newbie', [newbieSp, newbieSp1001], newbieRed);

  return node('dog', { size }, [
    make(Dog, {
      dog,
      anchor,
      newbieSp,
      newbieSp1001,
      newbieBtn: newbie.button,
      newbieNode: newbie.node,
      newbieRed,
      jigsaw_sp,
      jigsaw_sp2,
      jigsaw1001,
      jigsawBtn: jigsaw.button,
      jigsawNode: jigsaw.node,
      jigsawBtn_redDot,
    }),
    node('figure', figure, [dog]),
    jigsaw.node,
    newbie.node,
    anchor,
  ]);
});
