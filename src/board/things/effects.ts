import type { FrameName } from '../../engine/frames.gen.ts';
import type { Clip, Key } from '../../engine/motion/Clip.ts';
import { clip, endless } from '../../engine/motion/clips.ts';
import { burst, type ParticleData } from '../../engine/motion/Particles.ts';
import type { SkeletonData } from '../../engine/motion/Skeleton.ts';
import type { Node } from '../../engine/Node.ts';
import { make, node } from '../../engine/prefab.ts';
import { Sprite } from '../../engine/Sprite.ts';

// What happens on a cell, over the thing that stands there. Each effect uses some of these parts; the others stay unseen.

const GOLD = 0xffc02e;
const SKY = 0x4dbdf5;

const part = (
  name: string,
  frame: FrameName,
  size: number,
  color = 0xffffff,
  place: { x?: number; y?: number } = {},
): Node => node(name, { ...place, size: [size, size] }, [make(Sprite, { frame, color })]);

const parts = (): Node[] => [
  part('flash', 'effect/glow', 150, 0xfff0a8),
  part('ring', 'effect/ring', 120, 0xffb92e),
  part('cool', 'effect/ring', 120, SKY),
  part('star1', 'effect/spark', 38, GOLD, { x: -34, y: 30 }),
  part('star2', 'effect/spark', 28, GOLD, { x: 36, y: 14 }),
  part('star3', 'effect/spark', 24, GOLD, { x: -20, y: -30 }),
  part('drop1', 'effect/spark', 36, SKY, { x: 34, y: 30 }),
  part('drop2', 'effect/spark', 28, SKY, { x: -36, y: 10 }),
  part('scissors', 'thing/107-1', 44, 0xffffff, { x: 28, y: 28 }),
  part('more', 'ui/more', 40, 0xffffff, { x: 30, y: 28 }),
];
const NAMES = 'flash ring cool star1 star2 star3 drop1 drop2 scissors more'.split(' ');

type Moves = Readonly<Record<string, Readonly<Record<string, readonly Key[]>>>>;
const HIDDEN: readonly Key[] = [[0, 0]];

/** A clip of some parts; the others are out of sight as long as it plays. */
function effect(length: number, moves: Moves, sparks?: Sparks): Clip {
  const made = clip('effect', length, {});
  const tracks = NAMES.flatMap((path) =>
    Object.entries(moves[path] ?? { opacity: HIDDEN }).map(([property, keys]) => ({ path, property, keys })),
  );
  return { ...made, tracks, events: sparks ? [{ at: 0, call: 'throwSparks', detail: sparks }] : [] };
}

/** what the skeleton's node throws when an effect begins */
export interface Sparks {
  readonly frame: FrameName;
  readonly data: ParticleData;
}
const stars = (colors: readonly number[], changes: Partial<ParticleData> = {}): Sparks => ({
  frame: 'effect/spark',
  data: burst({ colors, count: 18, speed: [260, 620], scale: [0.45, 1], life: [0.45, 0.8], radius: 30, ...changes }),
});

const gone: readonly Key[] = [
  [0, 1],
  [1, 0, 'quadIn'],
];
const grows = (from: number, to: number): readonly Key[] => [
  [0, from],
  [1, to, 'quartOut'],
];
/** shines up once, at some time of the round */
const twinkle = (at: number): Moves[string] => ({
  scale: [
    [at, 0],
    [at + 0.12, 1, 'quadOut'],
    [at + 0.28, 0],
  ],
  angle: [
    [at, -30],
    [at + 0.28, 40],
  ],
});
const bob: Moves[string] = {
  y: [
    [0, 0],
    [0.5, 7],
    [1, 0],
  ],
  angle: [
    [0, -9],
    [0.5, 9],
    [1, -9],
  ],
};
/** a ring that closes in or opens, over and over */
const beckons = (from: number, to: number): Moves[string] => ({
  scale: [
    [0, from],
    [0.8, to],
  ],
  opacity: [
    [0, 0],
    [0.3, 0.9],
    [0.8, 0],
  ],
});

const animations = {
  fx_lizibaokai: effect(
    0.5,
    {
      flash: {
        scale: grows(0.5, 1.1),
        opacity: [
          [0, 0.9],
          [0.3, 0],
        ],
      },
      ring: { scale: grows(0.4, 1.45), opacity: gone },
    },
    stars([GOLD, 0xff5c93, 0xffd21f, 0x3fb8ff, 0x7ddc3c]),
  ),
  fx_xiaoshi: effect(
    0.45,
    {
      flash: {
        scale: grows(0.4, 1),
        opacity: [
          [0, 0.7],
          [1, 0],
        ],
      },
    },
    {
      frame: 'effect/puff',
      data: burst({
        colors: [0xffffff, 0xfff2dc],
        count: 8,
        speed: [60, 190],
        gravity: -60,
        scale: [0.35, 0.7],
        shrink: 0.5,
        life: [0.3, 0.5],
      }),
    },
  ),
  fx_jiesuo: effect(
    0.6,
    {
      flash: {
        scale: grows(0.5, 1.3),
        opacity: [
          [0, 0.9],
          [0.4, 0],
        ],
      },
      ring: { scale: grows(0.3, 1.4), opacity: gone },
    },
    stars([GOLD, 0xffe46b], { count: 20, direction: [20, 160], gravity: 700 }),
  ),
  '1zhudongfenjie': endless(effect(2.6, { star1: twinkle(0.05), star2: twinkle(0.36), star3: twinkle(0.66) })),
  '2beidongfenjie': endless(effect(2.2, { drop1: twinkle(0.1), drop2: twinkle(0.45), star3: twinkle(0.7) })),
  '2lengque': effect(
    0.6,
    {
      cool: {
        scale: [
          [0, 1.5],
          [1, 0.4, 'quadIn'],
        ],
        opacity: [
          [0, 0],
          [0.4, 1],
          [1, 0],
        ],
      },
    },
    stars([SKY, 0xffffff], { count: 10, speed: [120, 260] }),
  ),
  '3jiandao': endless(effect(0.9, { scissors: bob, ring: beckons(0.75, 1.05) })),
  '5jiakucun': endless(effect(1, { more: bob, ring: beckons(0.75, 1.05) })),
  '5jiakucun2': endless(
    effect(0.5, {
      more: {
        scale: [
          [0, 1.2],
          [0.5, 1.5],
          [1, 1.2],
        ],
      },
      ring: beckons(1.2, 0.8),
      flash: {
        opacity: [
          [0, 0.25],
          [0.5, 0.5],
          [1, 0.25],
        ],
      },
    }),
  ),
} satisfies Record<string, Clip>;
export type Effect = keyof typeof animations;

export const cellEffects: SkeletonData = { parts, animations };

/** what a clock does on the producer that it can serve, and on the one whose cool-down it cuts */
export const WATCH = 'watch';
export const WATCH_WAITS = 'anim_shizhong_loop';
export const WATCH_RUNS = 'anim_shizhong_one';
/** seconds until a clock's hands have run */
export const WATCH_SECONDS = 1.38;
export const watchClips = {
  [WATCH_WAITS]: endless(clip('waits', 1, bob)),
  [WATCH_RUNS]: clip('runs', WATCH_SECONDS, {
    scale: [
      [0, 0.4],
      [0.15, 1.8, 'backOut'],
      [0.8, 1.8],
      [1, 0, 'quadIn'],
    ],
    angle: [
      [0.15, 0],
      [0.8, -1080, 'quadInOut'],
    ],
  }),
} satisfies Record<string, Clip>;
