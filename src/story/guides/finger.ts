import type { Clip } from '../../engine/motion/Clip.ts';
import { clip, on, together } from '../../engine/motion/clips.ts';
import { Skeleton, type SkeletonData } from '../../engine/motion/Skeleton.ts';
import { make, node } from '../../engine/prefab.ts';
import { picture } from '../../ui/widgets/panel.ts';

/** The side from which the hand comes: mirrored for a target at the right edge, and from above for one at the lower. */
interface Side {
  readonly scaleX?: number;
  readonly scaleY?: number;
}
/** how far the hand is away between two taps */
const AWAY = { x: 22, y: -30 };

const from = ({ scaleX = 1, scaleY = 1 }: Side): Clip =>
  on('side', clip('side', 1, { scaleX: [[0, scaleX]], scaleY: [[0, scaleY]] }));
const ripple = on(
  'ring',
  clip('ripple', 1, {
    scale: [
      [0, 0.2],
      [0.42, 0.2],
      [1, 1.25, 'quadOut'],
    ],
    opacity: [
      [0, 0],
      [0.42, 0],
      [0.46, 1],
      [1, 0, 'linear'],
    ],
  }),
);
const quiet = on('ring', clip('quiet', 1, { opacity: [[0, 0]] }));

/** Taps what it points at, again and again. */
const taps = (name: string, side: Side = {}): Clip =>
  together(
    clip(name, 1, {}),
    from(side),
    ripple,
    on(
      'side/hand',
      clip('tap', 1, {
        x: [
          [0, AWAY.x],
          [0.42, 0, 'quadIn'],
          [0.5, 0],
          [1, AWAY.x, 'quadInOut'],
        ],
        y: [
          [0, AWAY.y],
          [0.42, 0, 'quadIn'],
          [0.5, 0],
          [1, AWAY.y, 'quadInOut'],
        ],
      }),
    ),
  );
/** The hand goes down on something, or up again. */
const moves = (name: string, start: number, end: number): Clip =>
  together(
    clip(name, 0.3, {}),
    from({}),
    quiet,
    on(
      'side/hand',
      clip(name, 0.3, {
        x: [
          [0, AWAY.x * start],
          [1, AWAY.x * end, 'quadInOut'],
        ],
        y: [
          [0, AWAY.y * start],
          [1, AWAY.y * end, 'quadInOut'],
        ],
      }),
    ),
  );

/** A hand whose fingertip is its node's place. */
const fingerFigure: SkeletonData = {
  parts: () => [
    node('ring', { size: [110, 110] }, [picture('effect/ring')]),
    node('side', {}, [node('hand', { angle: 32, anchor: [0.44, 0.97], size: [124, 124] }, [picture('icon/finger')])]),
  ],
  animations: {
    dianji: taps('dianji'),
    Flip_dianji: taps('Flip_dianji', { scaleX: -1 }),
    liftdown_dianji2: taps('liftdown_dianji2', { scaleX: -1, scaleY: -1 }),
    yindao: taps('yindao'),
    dian: moves('dian', 1, 0),
    fang: moves('fang', 0, 1),
  },
};

/** A hidden finger. */
export function finger(): Skeleton {
  const made = make(Skeleton, { data: fingerFigure });
  node('finger', { active: false }, [made]);
  return made;
}
