import { Skeleton } from '../../engine/motion/Skeleton.ts';
import { make, node, type Prefab, prefab } from '../../engine/prefab.ts';
import { suitFigure } from './suitFigure.ts';

/** The character in a suit that has a skeleton of its own. */
export const roleSkin = (suit: number): Prefab =>
  prefab(() => node(`role_skin_${suit}`, {}, [make(Skeleton, { data: suitFigure(suit), animation: 'idle' })]));
