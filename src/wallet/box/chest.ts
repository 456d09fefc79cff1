/*
 * Describes two figures as skeleton data: a chest that opens for one, two or three things, and a
 * shower of ribbons. The chest's clips address its parts by node path, so the names in the clips
 * and those in the part tree have to agree. One set of keys swaps the closed picture for the open
 * one, and the rewards leap up shortly afterwards.
 */
import '../../engine/frames/rewards.gen.ts';
import type { Clip, Key } from '../../engine/motion/Clip.ts';
import { clip, on, together } from '../../engine/motion/clips.ts';
import { burst, Particles } from '../../engine/motion/Particles.ts';
import type { SkeletonData } from '../../engine/motion/Skeleton.ts';
import { make, node } from '../../engine/prefab.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { colors } from '../../ui/widgets/colors.ts';
import { picture, sliced } from '../../ui/widgets/panel.ts';
import { text } from '../../ui/widgets/text.ts';

/**
 * Seconds for the whole opening. Key times are shares of it, so the swap from closed to open at
 * 0.3 comes after 0.48 seconds.
 */
const LENGTH = 1.6;
/** where the things come to rest above the chest, for each number of them */
const places = [
  [[0, 330]],
  [
    [-130, 330],
    [130, 330],
  ],
  [
    [-225, 300],
    [0, 390],
    [225, 300],
  ],
] as const;

const title = { fontSize: 48, color: colors.white, outline: 0xa8520b, overflow: 'shrink' } as const;

const at = (moves: Readonly<Record<string, readonly Key[]>>): Clip => clip('chest', LENGTH, moves);
/**
 * A reward waits at scale 0.1 or less until 0.35, just after the chest has opened at 0.3, then
 * reaches its place and full size at 0.65. That is from 0.56 to 1.04 seconds.
 */
const leaps = (x: number, y: number) =>
  at({
    x: [
      [0.35, 0],
      [0.65, x, 'quadOut'],
    ],
    y: [
      [0.35, 20],
      [0.65, y, 'backOut'],
    ],
    scale: [
      [0, 0],
      [0.35, 0.1],
      [0.65, 1, 'backOut'],
    ],
  });

/** It swells, springs open, and so many things leap out. */
const open = (count: 1 | 2 | 3): Clip =>
  together(
    on(
      'chest',
      at({
        scale: [
          [0, 1],
          [0.15, 1.15, 'quadOut'],
          [0.3, 0.95],
          [0.4, 1.3, 'backOut'],
          [1, 1.3],
        ],
      }),
    ),
    on(
      'chest/closed',
      at({
        opacity: [
          [0, 1],
          [0.29, 1],
          [0.3, 0, 'linear'],
        ],
      }),
    ),
    on(
      'chest/open',
      at({
        opacity: [
          [0, 0],
          [0.29, 0],
          [0.3, 1, 'linear'],
        ],
      }),
    ),
    on(
      'rays',
      at({
        scale: [
          [0, 0],
          [0.3, 0],
          [0.6, 3.4, 'quadOut'],
          [1, 3.4],
        ],
        angle: [
          [0, 0],
          [1, 40, 'linear'],
        ],
      }),
    ),
    on(
      'root/title',
      at({
        scale: [
          [0, 0],
          [0.6, 0],
          [0.8, 1, 'backOut'],
        ],
      }),
    ),
    ...places[count - 1]!.map(([x, y], i) => on(`root/reward${i + 1}`, leaps(x, y))),
  );

/**
 * The number in the name is the number of things: animation2 moves reward1 and reward2 and has no
 * keys for reward3. A fourth thing would need a row in places, a reward4 node and a wider count
 * type.
 */
export const chest: SkeletonData = {
  animations: { animation1: open(1), animation2: open(2), animation3: open(3) },
  parts: () => [
    node('rays', { y: 160 }, [picture('reward/rays')]),
    node('chest', {}, [
      node('closed', {}, [picture('reward/starbox')]),
      node('open', {}, [
        node('lid', {}, [picture('reward/starbox-raised')]),
        node('body', {}, [picture('reward/starbox-body')]),
      ]),
    ]),
    node('root', {}, [
      node('title', { y: 640 }, [
        node('ribbon', { size: [460, 130] }, [sliced('reward/ribbon-gold')]),
        node('text', { y: 12, size: [300, 70] }, text(i18nKeys.STAR_LEVEL_UP_TITLE, title)),
      ]),
      node('reward1', {}),
      node('reward2', {}),
      node('reward3', {}),
      node('button', { y: -230 }),
    ]),
  ],
};

/**
 * Directions are in degrees with 90 pointing up, so 200 to 340 is a fan around 270, straight down.
 */
const falling = burst({
  count: 60,
  over: 1.2,
  colors: [0xff8fb8, 0xffd75e, 0x8fd6ff, 0xb28cff],
  direction: [200, 340],
  speed: [200, 520],
  radius: 400,
  life: [1.4, 2.4],
  scale: [0.5, 1],
});
/** Ribbons fall from above. */
export const caidai: SkeletonData = {
  animations: { '7xinzhangjie': clip('ribbons', 3, {}) },
  // The clip of this figure moves nothing and just lasts 3 seconds; what is seen comes from the
  // particles on this node.
  parts: () => [node('ribbons', { y: 500 }, [make(Particles, { data: falling, frame: 'confetti/curl' })])],
};
