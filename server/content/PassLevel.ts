/*
 * Makes a row of each pass level; Level is the index, from 0.
 */
import { passLevels } from './pass.ts';
import type { Rows } from './Rows.ts';

export const PassLevel: Rows<'PassLevel'> = passLevels.map(({ isGreat, free, paid }, Level) => ({
  Level,
  IsBigPrize: isGreat,
  FreeRewards: [free],
  PaidRewards: paid,
}));
