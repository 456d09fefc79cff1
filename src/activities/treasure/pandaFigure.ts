import '../../engine/frames/activities.gen.ts';
import type { FrameName } from '../../engine/frames.gen.ts';
import type { Clip, Key } from '../../engine/motion/Clip.ts';
import { always, endless, movingParts } from '../../engine/motion/clips.ts';
import type { SkeletonData } from '../../engine/motion/Skeleton.ts';
import type { NodeProps } from '../../engine/Node.ts';
import { node } from '../../engine/prefab.ts';
import { picture } from '../../ui/widgets/panel.ts';

const part = (name: string, frame: FrameName, props: NodeProps) => node(name, props, [picture(frame)]);
const arm = (name: string, side: number) =>
  part(name, 'treasure/panda_arm', { x: side * 42, y: 104, size: [40, 70], anchor: [0.5, 0.88], angle: side * 24 });

/** The balloon is only there when he flies. */
const moves = (seconds: number, parts: Parameters<typeof movingParts>[2]): Clip =>
  movingParts('panda', seconds, { balloon: { opacity: always(0) }, ...parts });

const bodyBreathes = {
  scaleX: [
    [0, 1],
    [0.5, 0.985, 'sineInOut'],
    [1, 1, 'sineInOut'],
  ],
  scaleY: [
    [0, 1],
    [0.5, 1.025, 'sineInOut'],
    [1, 1, 'sineInOut'],
  ],
} as const;
const idle = endless(
  moves(3.6, {
    body: bodyBreathes,
    head: {
      y: [
        [0, 0],
        [0.5, 3, 'sineInOut'],
        [1, 0, 'sineInOut'],
      ],
      angle: [
        [0.45, 0],
        [0.55, 9, 'backOut'],
        [0.8, 9],
        [0.9, 0, 'quadInOut'],
      ],
    },
    arm_left: {
      angle: [
        [0, 0],
        [0.5, -6, 'sineInOut'],
        [1, 0, 'sineInOut'],
      ],
    },
    arm_right: {
      angle: [
        [0, 0],
        [0.5, 6, 'sineInOut'],
        [1, 0, 'sineInOut'],
      ],
    },
  }),
);

/** He holds on to a balloon, dangles below it, and lets it go at the top. */
const flies = moves(2.2, {
  balloon: {
    opacity: [
      [0, 0],
      [0.06, 1],
      [0.94, 1],
      [1, 0],
    ],
    scale: [
      [0, 0],
      [0.13, 1, 'backOut'],
    ],
    y: [
      [0.86, 0],
      [1, 220, 'quadIn'],
    ],
    angle: [
      [0.13, 0],
      [0.3, 7, 'sineInOut'],
      [0.5, -7, 'sineInOut'],
      [0.7, 6, 'sineInOut'],
      [0.86, 0, 'sineInOut'],
    ],
  },
  body: {
    scaleY: [
      [0, 1],
      [0.08, 0.88, 'quadOut'],
      [0.2, 1.08, 'quadOut'],
      [0.85, 1.04],
      [0.92, 0.9, 'quadIn'],
      [1, 1, 'backOut'],
    ],
  },
  arm_right: {
    angle: [
      [0, 0],
      [0.12, 138, 'backOut'],
      [0.86, 138],
      [1, 0, 'quadInOut'],
    ],
  },
  arm_left: {
    angle: [
      [0.1, 0],
      [0.3, -34, 'sineInOut'],
      [0.5, -8, 'sineInOut'],
      [0.7, -34, 'sineInOut'],
      [0.9, 0, 'sineInOut'],
    ],
  },
  foot_left: {
    angle: [
      [0.12, 0],
      [0.3, 26, 'sineInOut'],
      [0.5, -10, 'sineInOut'],
      [0.7, 26, 'sineInOut'],
      [0.88, 0, 'sineInOut'],
    ],
  },
  foot_right: {
    angle: [
      [0.12, 0],
      [0.3, -10, 'sineInOut'],
      [0.5, 26, 'sineInOut'],
      [0.7, -10, 'sineInOut'],
      [0.88, 0, 'sineInOut'],
    ],
  },
  head: {
    angle: [
      [0.1, 0],
      [0.3, -8, 'sineInOut'],
      [0.6, 8, 'sineInOut'],
      [0.9, 0, 'sineInOut'],
    ],
  },
});

/** Two jumps with both arms up. */
const hops = (height: number): readonly Key[] => [
  [0, 0],
  [0.22, height, 'quadOut'],
  [0.42, 0, 'quadIn'],
  [0.62, height * 0.7, 'quadOut'],
  [0.82, 0, 'quadIn'],
];
const raised = (side: number): readonly Key[] => [
  [0, 0],
  [0.16, side * 128, 'backOut'],
  [0.34, side * 108],
  [0.5, side * 134],
  [0.76, side * 120],
  [1, 0, 'quadInOut'],
];
const cheers = moves(1.3, {
  body: { y: hops(42) },
  head: {
    y: hops(50),
    angle: [
      [0, 0],
      [0.3, -8],
      [0.6, 8],
      [0.9, 0],
    ],
  },
  foot_left: { y: hops(34) },
  foot_right: { y: hops(34) },
  arm_left: { y: hops(42), angle: raised(-1) },
  arm_right: { y: hops(42), angle: raised(1) },
});
/** He is tickled. */
const wriggles: readonly Key[] = [
  [0, 0],
  [0.15, 9, 'quadOut'],
  [0.35, -9],
  [0.55, 7],
  [0.75, -5],
  [1, 0],
];
const giggles = moves(0.9, {
  body: {
    scaleY: [
      [0, 1],
      [0.12, 0.86, 'quadOut'],
      [0.4, 1.08, 'backOut'],
      [0.7, 1],
    ],
    angle: wriggles,
  },
  head: {
    angle: wriggles.map(([at, angle, easing]): Key => [at, -1.6 * angle, easing]),
    y: [
      [0, 0],
      [0.12, -12, 'quadOut'],
      [0.4, 10, 'backOut'],
      [0.7, 0],
    ],
  },
  arm_left: { angle: wriggles.map(([at, angle]): Key => [at, -30 * Math.sign(Math.abs(angle)) + 2 * angle]) },
  arm_right: { angle: wriggles.map(([at, angle]): Key => [at, 30 * Math.sign(Math.abs(angle)) + 2 * angle]) },
});

/** He stands on the node's place, 215 high. */
export const pandaFigure: SkeletonData = {
  parts: () => [
    part('balloon', 'treasure/panda_balloon', { x: 74, y: 168, size: [130, 230], anchor: [0.5, 0] }),
    part('foot_left', 'treasure/panda_foot', { x: -27, y: 20, size: [54, 44] }),
    part('foot_right', 'treasure/panda_foot', { x: 27, y: 20, size: [54, 44] }),
    part('body', 'treasure/panda_body', { y: 16, size: [110, 112], anchor: [0.5, 0] }),
    arm('arm_left', -1),
    arm('arm_right', 1),
    part('head', 'treasure/panda_head', { y: 108, size: [144, 130], anchor: [0.5, 0.12] }),
  ],
  animations: { idle, fei: flies, smile: cheers, dianjifankui: giggles },
};
