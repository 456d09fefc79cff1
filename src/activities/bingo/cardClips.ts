import type { Clip, Key } from '../../engine/motion/Clip.ts';
import { always, clip, movingParts, on, together } from '../../engine/motion/clips.ts';
import type { SkeletonData } from '../../engine/motion/Skeleton.ts';
import { node } from '../../engine/prefab.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';

// How the bingo card moves.

type Keys = readonly Key[];

// ---- a cell turns over

/** the share of the time at which it stands on its edge */
const EDGE = 0.4;
const [GONE, COMES]: [Keys, Keys] = [
  [
    [0, 1],
    [EDGE - 0.001, 1, 'linear'],
    [EDGE, 0, 'linear'],
  ],
  [
    [0, 0],
    [EDGE - 0.001, 0, 'linear'],
    [EDGE, 1, 'linear'],
  ],
];
const sides = (length: number, back: Keys, face: Keys) =>
  movingParts('back', length, {
    'content/kabei': { opacity: back },
    'content/bg': { opacity: face },
    'content/reward_item': { opacity: face },
  });
const hidden = (length: number) =>
  movingParts('light', length, {
    'content/fanpaiguang': { opacity: always(0) },
    'content/star_sankai': { opacity: always(0) },
  });

const OPEN = 0.55;
const CLOSE = 0.3;
export const cellClips: Readonly<Record<'open' | 'opened' | 'close' | 'closed', Clip>> = {
  open: together(
    sides(OPEN, GONE, COMES),
    movingParts('turn', OPEN, {
      content: {
        scaleX: [
          [0, 1],
          [EDGE, 0.03, 'quadIn'],
          [0.75, 1.12, 'quadOut'],
          [1, 1],
        ],
        scaleY: [
          [0, 1],
          [EDGE, 1.16, 'quadOut'],
          [1, 1, 'backOut'],
        ],
      },
      'content/fanpaiguang': {
        opacity: [
          [EDGE - 0.1, 0],
          [EDGE + 0.1, 1],
          [1, 0],
        ],
        scale: [
          [EDGE - 0.1, 0.4],
          [1, 1.3, 'quadOut'],
        ],
      },
      'content/star_sankai': {
        opacity: [
          [EDGE, 0],
          [EDGE + 0.05, 1],
          [0.7, 1],
          [1, 0],
        ],
        scale: [
          [EDGE, 0.3],
          [1, 1.25, 'quadOut'],
        ],
      },
    }),
  ),
  opened: together(sides(0.1, always(0), always(1)), hidden(0.1)),
  close: together(
    sides(CLOSE, COMES, GONE),
    hidden(CLOSE),
    on(
      'content',
      clip('turn', CLOSE, {
        scaleX: [
          [0, 1],
          [EDGE, 0.03, 'quadIn'],
          [1, 1, 'backOut'],
        ],
      }),
    ),
  ),
  closed: together(sides(0.1, always(1), always(0)), hidden(0.1)),
};

// ---- a line is full

/** The lock springs off its prize. */
export const unlocking: Clip = movingParts('lock', 0.7, {
  lock: {
    angle: [
      [0, 0],
      [0.08, 14],
      [0.16, -14],
      [0.24, 10],
      [0.32, 0],
      [0.8, -120, 'quadIn'],
    ],
    y: [
      [0.32, 0],
      [0.48, 26, 'quadOut'],
      [0.8, -70, 'quadIn'],
    ],
    opacity: [
      [0.5, 1],
      [0.8, 0],
    ],
  },
  cover: {
    opacity: [
      [0.3, 1],
      [0.5, 0],
    ],
  },
  reward_item: {
    scale: [
      [0.35, 1],
      [0.6, 1.35, 'quadOut'],
      [1, 1, 'backOut'],
    ],
  },
});

/** Behind the prize. */
export const prizeLight: SkeletonData = {
  parts: () => [
    node('rays', { size: [230, 230] }, [picture('effect/rays')]),
    node('ring', { size: [150, 150] }, [picture('effect/ring')]),
  ],
  animations: {
    baoguangxiao: movingParts('rays', 0.8, {
      rays: {
        opacity: [
          [0.25, 0],
          [0.45, 1],
          [1, 0],
        ],
        angle: [
          [0, 0],
          [1, 70, 'linear'],
        ],
      },
      ring: {
        opacity: [
          [0.3, 0],
          [0.4, 1],
          [0.9, 0],
        ],
        scale: [
          [0.3, 0.4],
          [0.9, 1.5, 'quadOut'],
        ],
      },
    }),
  },
};

// ---- light over the whole card

const LINE = 600;
/** A light runs along a line, from its left end on. */
const running = (angle: number, scale: number): Clip =>
  movingParts('line', 0.6, {
    line: { angle: always(angle), scale: always(scale) },
    'line/trail': {
      scaleX: [
        [0, 0.05],
        [0.6, 1, 'quadOut'],
      ],
      x: [
        [0, -LINE / 2],
        [0.6, 0, 'quadOut'],
      ],
      opacity: [
        [0.55, 1],
        [1, 0],
      ],
    },
    'line/head': {
      x: [
        [0, -LINE / 2],
        [0.6, LINE / 2, 'quadOut'],
      ],
      scale: [
        [0, 0.6],
        [0.5, 1.2],
        [0.85, 0],
      ],
    },
    ring: { opacity: always(0) },
  });
export const cardLights: SkeletonData = {
  parts: () => [
    node('line', {}, [
      node('trail', { size: [LINE, 150] }, [sliced('effect/beam')]),
      node('head', { size: [190, 190] }, [picture('effect/glow')]),
    ]),
    node('ring', { size: [560, 560] }, [picture('effect/ring')]),
  ],
  animations: {
    saoguang: running(0, 1),
    saoguang2: running(-45, 1.25),
    shuaxin: movingParts('line', 0.9, {
      line: { opacity: always(0) },
      ring: {
        scale: [
          [0, 0.1],
          [1, 1.4, 'quadOut'],
        ],
        opacity: [
          [0, 1],
          [0.5, 1],
          [1, 0],
        ],
      },
    }),
  },
};
