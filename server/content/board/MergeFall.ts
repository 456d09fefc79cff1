import { THING_STATUS } from '../../../src/net/schema/enums.ts';
import type { Rows } from '../Rows.ts';
import { chains } from './chains.ts';

/** Merging these drops nothing: the tutorial plays with the first, producers are rare enough as they are. */
const without = new Set([3, 4, 6, 11, 17, 20, 23, 28, 31]);

/** What else comes of merging two things of a kind, by their level. */
export const MergeFall: Rows<'MergeFall'> = chains
  .filter(({ category }) => category < 100 && !without.has(category))
  .flatMap(({ category, firstId, levels }) =>
    levels.map((_, i) => ({ ID: firstId + i, Rate: 9 + i, from: category === 5 ? 5 : 3, level: i + 1 })),
  )
  .filter(({ level, from }) => level >= from)
  .map(({ ID, Rate, level }) => ({
    ID,
    Rate,
    Thing: [
      // one more of what the merge made, if the player pays before the bubble bursts
      { ID: 0, Status: THING_STATUS.BUBBLE, Weight: 40 },
      { ID: 520, Weight: 22 },
      { ID: 540, Weight: 22 },
      { ID: 550, Weight: 8 },
      { ID: level > 6 ? 801 : 800, Weight: 8 },
    ],
  }));
