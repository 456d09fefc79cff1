import { clip, endless, on, together } from '../../engine/motion/clips.ts';
import type { SkeletonData } from '../../engine/motion/Skeleton.ts';
import { node } from '../../engine/prefab.ts';
import { picture } from '../../ui/widgets/panel.ts';

/** how far the flap is turned up while the bag waits for a thing */
const OPEN = -0.45;
export const IDLE = 'idle';

const squash = (length: number, depth: number) =>
  clip('squash', length, {
    scaleX: [
      [0, 1],
      [0.3, 1 + depth],
      [0.65, 1 - depth / 2],
      [1, 1],
    ],
    scaleY: [
      [0, 1],
      [0.3, 1 - depth],
      [0.65, 1 + depth / 2],
      [1, 1],
    ],
  });
/** @param wait the share of the time that it stays as it is */
const flap = (length: number, from: number, to: number, wait = 0) =>
  on(
    'flap',
    clip('flap', length, {
      scaleY: [
        [wait, from],
        [1, to, 'backOut'],
      ],
    }),
  );

const animations = {
  /** it also ends whatever was cut short */
  [IDLE]: endless(together(squash(3, -0.02), flap(3, 1, 1))),
  /** a thing is held over it: it opens */
  anim_bag_001_put_in: together(squash(0.3, -0.1), flap(0.3, 1, OPEN)),
  /** the thing left again: it closes */
  anim_bag_001_put_out: together(squash(0.25, 0.05), flap(0.25, OPEN, 1)),
  /** it swallows a thing and closes */
  anim_bag_001_put_on: together(squash(0.5, 0.18), flap(0.4, OPEN, 1, 0.45)),
  /** it got another cell */
  '4beibao': together(squash(0.6, -0.25), flap(0.6, OPEN, 1)),
} as const;
export type BagClip = keyof typeof animations;

/** The bag on the board: its flap turns up for things. */
export const bagFigure: SkeletonData = {
  parts: () => [
    node('body', { size: [108, 108] }, [picture('ui/bag_body')]),
    node('flap', { y: 34, size: [78, 48], anchor: [0.5, 1] }, [picture('ui/bag_flap')]),
  ],
  animations,
};
