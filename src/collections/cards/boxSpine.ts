/*
 * Builds an animated card box out of pictures and keyframes. The box drops, shakes and bursts in
 * `show`, breathes without its lid in `loop`, and shrinks away in `exit`. The clips find their
 * nodes by path, so the names in the tree and in the clips have to agree. Whoever plays it learns
 * of the burst from an event.
 */
import '../../engine/frames/collections.gen.ts';
import type { FrameName } from '../../engine/frames.gen.ts';
import { always, breathe, clip, on, spin, together, withEvent } from '../../engine/motion/clips.ts';
import { Skeleton, type SkeletonData } from '../../engine/motion/Skeleton.ts';
import { make, node } from '../../engine/prefab.ts';
import { picture } from '../../ui/widgets/panel.ts';

const SIZE = [380, 410] as const;
/**
 * Key times are shares of this length: the burst at 0.72 comes 1.9 * 0.72, about 1.37, into the
 * clip.
 */
const SHOW = 1.9;
/** the share of it after which the lid flies off */
const BURST = 0.72;

/** It drops in, shakes more and more, and bursts. */
const drop = clip('show', SHOW, {
  y: [
    [0, 900],
    [0.18, 0, 'quadIn'],
    [0.22, 26, 'quadOut'],
    [0.27, 0, 'quadIn'],
  ],
  angle: [
    [0.3, 0],
    [0.34, 4],
    [0.39, -4],
    [0.44, 6],
    [0.49, -6],
    [0.54, 8],
    [0.59, -8],
    [0.64, 9],
    [0.69, -6],
    [BURST, 0],
  ],
  scaleY: [
    [0.18, 1],
    [0.2, 0.82],
    [0.26, 1],
    [0.62, 1],
    [0.69, 0.84],
    [BURST + 0.02, 1.12],
    [0.86, 1],
  ],
});
/**
 * The lid is a child of the box, so this motion adds to the box's own. It starts at the burst,
 * when the shaking has come back to angle 0, and fades out towards the end of the flight.
 */
const lidFlies = clip('lid', SHOW, {
  y: [
    [BURST, 0],
    [0.9, 760, 'quadOut'],
  ],
  x: [
    [BURST, 0],
    [0.9, 210],
  ],
  angle: [
    [BURST, 0],
    [0.9, -210, 'linear'],
  ],
  opacity: [
    [0.82, 1],
    [0.92, 0, 'linear'],
  ],
});
/**
 * Keeps the lid out of sight while the open box loops.
 */
const gone = clip('gone', 1, { opacity: always(0) });
/**
 * Swells slowly to 0.35 until the burst, flares to 1.25 at 0.79 and settles at 1.
 */
const lightsUp = clip('light', SHOW, {
  scale: [
    [0.3, 0],
    [BURST, 0.35],
    [BURST + 0.07, 1.25, 'quadOut'],
    [1, 1],
  ],
});
/**
 * `backIn` first swings the other way, so the box grows a little before it shrinks.
 */
const leaves = clip('exit', 0.35, {
  scale: [
    [0, 1],
    [1, 0, 'backIn'],
  ],
});

/** A card box by its number, which bursts open. */
export function boxSpine(image: number) {
  // The cast silences the type check on the name, so a body and a lid picture must exist for every
  // number used.
  const part = (name: 'body' | 'lid') => node(name, { size: SIZE }, [picture(`box/${image}-${name}` as FrameName)]);
  const rays = node('rays', { y: 40, size: [1200, 1200] }, [picture('reward/rays')]);
  const data: SkeletonData = {
    animations: {
      show: withEvent(together(on('box', drop), on('box/lid', lidFlies), on('light', lightsUp)), {
        at: BURST,
        emit: 'kapian',
      }),
      loop: together(on('box/body', breathe(2.4, 1.02)), on('box/lid', gone), on('light/rays', spin(14))),
      exit: together(on('box', leaves), on('light', leaves)),
    },
  };
  // The light stands beside the box, not inside it, so it doesn't shake or drop along.
  return node(`box_spine_${image}`, {}, [
    make(Skeleton, { data }),
    node('light', {}, [rays]),
    node('box', {}, [part('body'), part('lid')]),
  ]);
}
