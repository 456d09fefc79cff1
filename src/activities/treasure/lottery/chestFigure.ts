import '../../../engine/frames/activities.gen.ts';
import type { FrameName } from '../../../engine/frames.gen.ts';
import { always, endless, movingParts } from '../../../engine/motion/clips.ts';
import type { SkeletonData } from '../../../engine/motion/Skeleton.ts';
import { node } from '../../../engine/prefab.ts';
import { picture } from '../../../ui/widgets/panel.ts';

const SIZE = [290, 290] as const;
const part = (name: string, frame: FrameName, size: readonly [number, number] = SIZE) =>
  node(name, { size }, [picture(frame)]);

/** what springs out of the chest, and where to */
const LOOT = [
  ['property/4-1', -150, 130],
  ['property/5-1', -80, 205],
  ['property/3-1', 0, 235],
  ['property/5-1', 85, 200],
  ['property/4-1', 150, 125],
] as const satisfies readonly (readonly [FrameName, number, number])[];

const hidden = { opacity: always(0) };

/** It stands still for a while, then what is in it wants to get out. */
const waits = endless(
  movingParts('waits', 3, {
    rays: hidden,
    open: hidden,
    ...Object.fromEntries(LOOT.map((_, i) => [`loot_${i}`, hidden])),
    glow: {
      opacity: [
        [0, 0.35],
        [0.5, 0.7, 'sineInOut'],
        [1, 0.35, 'sineInOut'],
      ],
    },
    closed: {
      scaleY: [
        [0, 1],
        [0.3, 1.025, 'sineInOut'],
        [0.6, 1, 'sineInOut'],
        [0.66, 0.95, 'quadOut'],
        [0.74, 1.05, 'quadOut'],
        [0.84, 1, 'backOut'],
      ],
      angle: [
        [0.64, 0],
        [0.68, -4],
        [0.73, 4],
        [0.78, -3],
        [0.84, 0],
      ],
    },
  }),
);
const AT = 0.3;
const opens = movingParts('opens', 1, {
  closed: {
    scaleY: [
      [0, 1],
      [AT * 0.6, 0.86, 'quadOut'],
      [AT, 1.08, 'quadIn'],
    ],
    opacity: [
      [AT - 0.01, 1],
      [AT, 0],
    ],
  },
  open: {
    opacity: [
      [AT - 0.01, 0],
      [AT, 1],
    ],
    scaleY: [
      [AT, 1.14],
      [AT + 0.3, 1, 'backOut'],
    ],
  },
  glow: {
    opacity: [
      [0, 0.5],
      [AT, 1],
    ],
    scale: [
      [AT, 1],
      [AT + 0.3, 1.5, 'quadOut'],
    ],
  },
  rays: {
    opacity: [
      [AT, 0],
      [AT + 0.1, 1],
    ],
    scale: [
      [AT, 0.4],
      [AT + 0.4, 1.25, 'backOut'],
    ],
    angle: [
      [AT, 0],
      [1, 24, 'linear'],
    ],
  },
  ...Object.fromEntries(
    LOOT.map(([, x, y], i) => [
      `loot_${i}`,
      {
        opacity: [
          [AT, 0],
          [AT + 0.06, 1],
          [0.85, 1],
          [1, 0],
        ],
        scale: [
          [AT, 0.3],
          [0.7, 1, 'quadOut'],
        ],
        x: [
          [AT, 0],
          [1, x, 'quadOut'],
        ],
        y: [
          [AT, 0],
          [0.75, y, 'quadOut'],
          [1, y - 40, 'quadIn'],
        ],
      },
    ]),
  ),
});

/** The chest of the lottery, which a draw opens. */
export const chestFigure: SkeletonData = {
  parts: () => [
    part('rays', 'reward/rays', [460, 460]),
    part('glow', 'reward/glow', [420, 420]),
    node('open', { size: SIZE }, [part('lid', 'reward/chest-raised')]),
    ...LOOT.map(([frame], i) => part(`loot_${i}`, frame, [76, 76])),
    node('body', { size: SIZE }, [picture('reward/chest-body')]),
    node('closed', { size: SIZE }, [picture('reward/chest')]),
  ],
  animations: { '1idle': waits, '3Open': opens },
};
