/*
 * Supplies the NewChapterReward table as an empty list of rows.
 */
import type { Rows } from './Rows.ts';

export const NewChapterReward: Rows<'NewChapterReward'> = [];
