/*
 * Supplies the JoinGameClubReward table as an empty list of rows.
 */
import type { Rows } from './Rows.ts';

export const JoinGameClubReward: Rows<'JoinGameClubReward'> = [];
