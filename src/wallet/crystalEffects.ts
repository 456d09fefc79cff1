import type { Clip } from '../engine/motion/Clip.ts';
import { clip, endless, on, together } from '../engine/motion/clips.ts';
import type { SkeletonData } from '../engine/motion/Skeleton.ts';
import { make, node } from '../engine/prefab.ts';
import { Sprite } from '../engine/Sprite.ts';

/** shines up from nothing and fades */
const flash = (length: number, from: number, to: number): Clip =>
  clip('flash', length, {
    scale: [
      [0, from],
      [1, to, 'quartOut'],
    ],
    opacity: [
      [0, 0],
      [0.2, 1],
      [1, 0, 'quadIn'],
    ],
  });
const dark = clip('dark', 0.1, { opacity: [[0, 0]] });

/** What shines behind the crystals of the top bar. */
export const crystalGlow: SkeletonData = {
  parts: () => [
    node('glow', { size: [130, 130] }, [make(Sprite, { frame: 'effect/glow', color: 0xc77dff })]),
    node('ring', { size: [100, 100] }, [make(Sprite, { frame: 'effect/ring', color: 0xffd257 })]),
  ],
  animations: {
    /** the next building can be paid */
    '3dibantishi': endless(
      together(
        on(
          'glow',
          clip('glow', 1.4, {
            opacity: [
              [0, 0.35],
              [0.5, 1],
              [1, 0.35],
            ],
          }),
        ),
        on('ring', dark),
      ),
    ),
    /** crystals have come, enough of them or not */
    '3diban': together(on('glow', flash(0.6, 0.6, 1.5)), on('ring', flash(0.6, 0.4, 1.6))),
    '3diban_za': together(on('glow', flash(0.4, 0.6, 1.1)), on('ring', dark)),
  },
};

/** Rays that shoot out once. */
export const crystalSun: SkeletonData = {
  parts: () => [node('rays', { size: [190, 190] }, [make(Sprite, { frame: 'effect/rays', color: 0xffe9a0 })])],
  animations: { '3dibanguangci': on('rays', flash(0.5, 0.3, 1.2)) },
};
