/*
 * Makes a row of each pass level; Level is the index, from 0.
 */
import type { Rows } from '../Rows.ts';
import { passLevels } from './pass.ts';

export const PassLevel: Rows<'PassLevel'> = passLevels.map(({ isGreat, free, paid }, Level) => ({
  Level,
  IsBigPrize: isGreat,
  FreeRewards: [free],
  PaidRewards: paid,
}));
