/*
 * Supplies the DailyGameClubReward table as an empty list of rows.
 */
import type { Rows } from './Rows.ts';

export const DailyGameClubReward: Rows<'DailyGameClubReward'> = [];
