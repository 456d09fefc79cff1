import { clip, endless, on, together } from '../engine/motion/clips.ts';
import type { SkeletonData } from '../engine/motion/Skeleton.ts';

/** how far a guest is hidden before he comes and after he has left */
const BEHIND = -96;

/** The card swings in, and the guest looks over it. */
const comes = together(
  clip('comes', 0.5, {
    scaleY: [
      [0, 0],
      [0.35, 1.08, 'quadOut'],
      [0.55, 0.97],
      [0.7, 1],
    ],
    opacity: [
      [0, 0],
      [0.2, 1],
    ],
  }),
  on(
    'guest',
    clip('rises', 0.5, {
      y: [
        [0.3, BEHIND],
        [1, 0, 'backOut'],
      ],
    }),
  ),
);
/** The guest jumps for joy and says so, before both are gone. */
const leaves = together(
  clip('leaves', 1.1, {
    scale: [
      [0, 1],
      [0.06, 1.06, 'quadOut'],
      [0.14, 1],
      [0.84, 1],
      [0.9, 1.05, 'quadOut'],
      [1, 0, 'quadIn'],
    ],
    opacity: [
      [0.92, 1],
      [1, 0],
    ],
  }),
  on(
    'guest',
    clip('jumps', 1.1, {
      y: [
        [0, 0],
        [0.12, 26, 'quadOut'],
        [0.24, 0, 'quadIn'],
        [0.36, 20, 'quadOut'],
        [0.48, 0, 'quadIn'],
        [0.7, 0],
        [0.86, BEHIND, 'quadIn'],
      ],
    }),
  ),
);

/** Cards with one thing and with more; both move alike. */
export const cardClips = {
  anim_renwulan_003_fangda: comes,
  anim_renwulan_005_fangda2: comes,
  anim_renwulan_004_suoxiao: leaves,
  anim_renwulan_006_suoxiao2: leaves,
};

export const buttonClips = {
  anim_renwuanniu_001_in: clip('in', 0.35, {
    scale: [
      [0, 0.3],
      [0.5, 1.12, 'quadOut'],
      [0.75, 0.97],
      [1, 1],
    ],
  }),
  anim_renwuanniu_003_dianjixiaoshi: clip('pressed', 0.25, {
    scale: [
      [0, 0.9],
      [0.4, 1.1, 'quadOut'],
      [1, 0, 'quadIn'],
    ],
  }),
};

/** Whoever has all that he wants hops, rests and hops again. */
export const hops = endless(
  clip('hops', 1.4, {
    y: [
      [0, 0],
      [0.12, 14, 'quadOut'],
      [0.24, 0, 'quadIn'],
      [0.34, 8, 'quadOut'],
      [0.44, 0, 'quadIn'],
      [1, 0],
    ],
    scaleY: [
      [0, 1],
      [0.05, 0.94],
      [0.13, 1.05],
      [0.26, 0.95],
      [0.35, 1.02],
      [0.5, 1],
    ],
  }),
);

const shine = clip('shine', 0.6, {
  opacity: [
    [0, 0],
    [0.25, 1],
    [1, 0],
  ],
  scale: [
    [0, 0.6],
    [1, 1.25, 'quartOut'],
  ],
});
const turnsGreen = clip('green', 0.6, {
  scale: [
    [0, 0.9],
    [0.25, 1.05, 'quadOut'],
    [0.5, 1],
  ],
});

const ready = together(on('card', turnsGreen), on('shine', shine));
/** What a card shows when all is there: it turns green and shines up once. */
export const readySpine: SkeletonData = { animations: { 1: ready, 2: ready } };
