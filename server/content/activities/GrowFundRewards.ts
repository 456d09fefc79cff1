/*
 * Numbers the fund's levels from 1, in the order of fundLevels.
 */
import type { Rows } from '../Rows.ts';
import { fundLevels } from './welfare.ts';

export const GrowFundRewards: Rows<'GrowFundRewards'> = fundLevels.map(([StarStage, Rewards], i) => ({
  Level: i + 1,
  StarStage,
  Rewards,
}));
