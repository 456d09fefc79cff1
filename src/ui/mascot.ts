import type { SkeletonData } from '../engine/motion/Skeleton.ts';
import { figureParts } from './figure.ts';
import { clips, mascot } from './people.gen.ts';

/** The dog as he sits, with a skin for each of his coats. */
export const mascotFigure: SkeletonData = {
  parts: () => figureParts(mascot.parts),
  skins: mascot.skins,
  animations: clips.mascot,
};
