import { Skeleton, type SkeletonData } from '../../engine/motion/Skeleton.ts';
import { make, node } from '../../engine/prefab.ts';
import { figureParts } from '../../ui/figure.ts';
import { clips, figures } from '../../ui/people.gen.ts';
import { cut, keys, type Moves, still } from './cut.ts';

const LENGTH = 1.2;
/** she has hopped out, and the letter bursts */
const OUT = 0.72;
/** where the figure stands for which this one is shown */
const GROUND = { x: -1, y: -67 };
/** where the letter comes down, beside her */
const BESIDE = 70;
/** where its sparks fly; the last one lands on the dog's nose */
const sparks = [
  [70, 90],
  [30, 130],
  [-25, 140],
  [-70, 95],
  [110, 40],
  [60, 30],
  [-215, 20],
] as const;

/** The girl comes in the last letter. */
export const landing: SkeletonData = {
  parts: () => [
    node('ground', GROUND, [
      node('girl', {}, [
        make(Skeleton, {
          data: { parts: () => figureParts(figures.girl.front), animations: clips.girl },
          animation: 'idle',
        }),
      ]),
      still('film/letter', { width: 190, x: BESIDE, anchor: [0.5, 0.2] }),
      ...sparks.map((_, i) =>
        still('effect/spark', { width: i === sparks.length - 1 ? 60 : 44, x: BESIDE, y: 50 }, `spark${i}`),
      ),
    ]),
  ],
  animations: {
    in: cut('in', LENGTH, {
      'ground/girl': {
        x: keys([0, 620], [0.45, BESIDE, 'quadOut'], [0.5, BESIDE], [OUT, 0, 'linear']),
        y: keys([0, 640], [0.45, 48, 'quadOut'], [0.6, 110, 'quadOut'], [OUT, 0, 'quadIn']),
        scaleY: keys([OUT, 1], [OUT + 0.08, 0.84], [OUT + 0.22, 1.04], [OUT + 0.34, 1]),
        scaleX: keys([OUT, 1], [OUT + 0.08, 1.1], [OUT + 0.22, 0.98], [OUT + 0.34, 1]),
      },
      'ground/letter': {
        x: keys([0, 620 - BESIDE], [0.45, 0, 'quadOut']),
        y: keys([0, 592], [0.45, 0, 'quadOut']),
        angle: keys([0, 16], [0.35, 8], [0.5, -14, 'quadOut'], [OUT, -4]),
        scale: keys([OUT - 0.06, 1], [OUT + 0.04, 1.18], [OUT + 0.14, 0, 'quadIn']),
      },
      ...Object.fromEntries(
        sparks.map(([x, y], i): [string, Moves] => [
          `ground/spark${i}`,
          {
            x: keys([OUT, 0], [LENGTH, x, 'quadOut']),
            y: keys([OUT, 0], [OUT + 0.24, y, 'quadOut'], [LENGTH, y - 30, 'quadIn']),
            angle: keys([OUT, 0], [LENGTH, 160]),
            opacity: keys([OUT, 0], [OUT + 0.05, 1], [LENGTH - 0.12, 1], [LENGTH, 0]),
          },
        ]),
      ),
    }),
  },
};
