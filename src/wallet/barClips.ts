import type { Clip } from '../engine/motion/Clip.ts';
import { clip } from '../engine/motion/clips.ts';

/** Bars along the upper edge come in from above and leave there. */
export const barClips: Readonly<Record<'anim_ui_up_01_in' | 'anim_ui_up_02_out', Clip>> = {
  anim_ui_up_01_in: clip('in', 0.35, {
    y: [
      [0, 180],
      [1, 0, 'backOut'],
    ],
  }),
  anim_ui_up_02_out: clip('out', 0.25, {
    y: [
      [0, 0],
      [1, 180, 'quadIn'],
    ],
  }),
};
