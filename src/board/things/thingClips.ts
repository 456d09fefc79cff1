import type { Clip } from '../../engine/motion/Clip.ts';
import {
  beat,
  breathe,
  clip,
  endless,
  float,
  glow,
  on,
  pop,
  pulse,
  shake,
  sway,
  together,
  vanish,
} from '../../engine/motion/clips.ts';
import { FLY_IN, MOVE } from '../actions/flights.ts';

/** Thrown up, it grows on its way, lands with a squash and settles. The view moves along the ground meanwhile. */
const thrown = clip('thrown', FLY_IN, {
  y: [
    [0, 0],
    [0.42, 62, 'quadOut'],
    [0.78, 0, 'quadIn'],
    [0.87, -9, 'quadOut'],
    [1, 0],
  ],
  scaleX: [
    [0, 0.35],
    [0.4, 1.04],
    [0.7, 0.94],
    [0.87, 1.2, 'quadOut'],
    [1, 1],
  ],
  scaleY: [
    [0, 0.35],
    [0.4, 1.04],
    [0.7, 1.12],
    [0.87, 0.78, 'quadOut'],
    [1, 1],
  ],
});

/** Gives way under the finger, hops and lands softly. */
const hop = clip('hop', 0.36, {
  y: [
    [0, 0],
    [0.16, -6, 'quadOut'],
    [0.48, 16, 'quadOut'],
    [0.78, 0, 'quadIn'],
    [0.87, -3],
    [1, 0],
  ],
  scaleX: [
    [0, 1],
    [0.16, 1.14, 'quadOut'],
    [0.45, 0.94],
    [0.78, 1],
    [0.87, 1.07],
    [1, 1],
  ],
  scaleY: [
    [0, 1],
    [0.16, 0.84, 'quadOut'],
    [0.45, 1.1],
    [0.78, 1],
    [0.87, 0.93],
    [1, 1],
  ],
});

/** Springs up out of what was there, far beyond its size. */
const born = clip('born', 0.45, {
  scale: [
    [0, 0.75],
    [0.28, 1.36, 'quadOut'],
    [0.58, 0.9],
    [0.8, 1.05],
    [1, 1],
  ],
  angle: [
    [0, -10],
    [0.32, 6],
    [0.58, -3],
    [0.85, 0],
  ],
});

/** the clip that a new thing flies in with; no other begins while it plays */
export const POP_IN = 'anim_icons_004_tanchu';
/** the clips that go on without end until something happens */
export const READY = 'anim_icons_007_huxi';
export const SPED_UP = 'anim_icons_017_huifulengque';

/** What a thing's picture does; the halo behind it belongs to producers that are ready. */
export const pictureClips = {
  [POP_IN]: on('icon', thrown),
  anim_icons_006_fankui: on('icon', hop),
  anim_icons_refused: on('icon', shake(0.35, 11)),
  anim_icons_016_xiaoshi: on('icon', vanish()),
  anim_icons_003_hecheng: on('icon', born),
  [READY]: together(on('icon', breathe(1.9, 1.06)), on('halo', pulse(1.9, 1.14))),
  [SPED_UP]: together(on('icon', breathe(0.8, 1.07)), on('halo', pulse(0.8, 1.14))),
  anim_icons_011_Attracts: on('icon', beat(1.6, 1.07)),
  anim_icon_001_chuxian: on('icon', pop(0.35)),
  anim_thing_daoju_3jiakucun: on('icon', beat(0.6, 1.25)),
  anim_jineng_lengque1: together(on('icon', shake(0.5, 12)), on('icon', beat(0.5, 1.14))),
} satisfies Record<string, Clip>;
export type PictureClip = keyof typeof pictureClips;

export const BUBBLE_IDLE = 'anim_qipao_001_idle';
export const BUBBLE_BURSTS = 'anim_qipao_002_xiaoshi';
/** A bubble floats with what it holds. */
export const bubbleClips = {
  [BUBBLE_IDLE]: together(float(2.6, 6), on('bubble', sway(2.6, 5)), on('bubble', breathe(1.3, 1.03))),
  [BUBBLE_BURSTS]: on(
    'bubble',
    clip('burst', 0.22, {
      scale: [
        [0, 1],
        [0.25, 0.94],
        [1, 1.4, 'quadOut'],
      ],
      opacity: [
        [0.25, 1],
        [1, 0],
      ],
    }),
  ),
} satisfies Record<string, Clip>;

export const BOX_OPENS = 'anim_xiangzi_002_open';
export const BOX_REFUSES = 'refuses';
export const boxClips = {
  [BOX_REFUSES]: shake(0.35, 5),
  [BOX_OPENS]: clip('open', 0.4, {
    scaleX: [
      [0, 1],
      [0.2, 1.12],
      [0.45, 0.95],
      [1, 1.5, 'quadOut'],
    ],
    scaleY: [
      [0, 1],
      [0.2, 0.86],
      [0.45, 1.12],
      [1, 1.5, 'quadOut'],
    ],
    opacity: [
      [0.45, 1],
      [1, 0],
    ],
  }),
} satisfies Record<string, Clip>;

/** The shadow of a thing that is thrown is small while it is high; that of one that slides home is gone when it rests. */
export const shadowClips = {
  lands: clip('lands', MOVE, {
    opacity: [
      [0, 1],
      [0.8, 0, 'quadOut'],
    ],
  }),
  thrown: clip('thrown', FLY_IN, {
    scale: [
      [0, 0.4],
      [0.42, 0.62],
      [0.78, 1, 'quadIn'],
    ],
  }),
};
export const selectClips = { selected: pulse(0.9, 1.06) };
export const speedClips = {
  speed: endless(
    together(
      clip('spin', 0.9, {
        angle: [
          [0, 0],
          [1, -360, 'linear'],
        ],
      }),
      glow(0.9, 0.6),
    ),
  ),
};
