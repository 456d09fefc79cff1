import type { SkeletonData } from '../../engine/motion/Skeleton.ts';
import { figureParts } from '../../ui/figure.ts';
import { clips, type Part, wardrobe } from '../../ui/people.gen.ts';
import { BEAT } from '../party/beats.ts';

const moves = clips.girl;
const animations = {
  idle: moves.idle!,
  huishou: moves.wave!,
  // with each round she bounces twice
  slow: { ...moves.slow!, length: 4 * BEAT.day },
  fast: { ...moves.fast!, length: 2 * BEAT.night },
};

/** The skins of the wardrobe's own character, by suit. */
export const skinsOfSuits = [
  '1qiju',
  '2langmanyaogun',
  '3fengmo',
  '4hailangdiyu',
  '5jinniu',
  '6fupo',
  '7xiari',
  '8jinianri',
  '9shuangzizuo',
] as const;

/** The character who changes between them; 0, 0 is the ground below her, and she is 178 units high. */
export const roleFigure: SkeletonData = {
  parts: () => figureParts(wardrobe.parts),
  skins: Object.fromEntries(skinsOfSuits.map((skin, suit) => [skin, wardrobe.skins[suit]!])),
  animations,
};

/** The same one in a suit that she never takes off. */
export function suitFigure(suit: number): SkeletonData {
  const skin = wardrobe.skins[suit]!;
  const dressed = (part: Part): Part => {
    const path = part.on ? `${part.on}/${part.name}` : part.name;
    return Object.hasOwn(skin, path) ? { ...part, picture: skin[path]! } : part;
  };
  return { parts: () => figureParts(wardrobe.parts.map(dressed)), animations };
}
