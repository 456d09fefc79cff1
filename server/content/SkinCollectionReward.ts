/*
 * Supplies the SkinCollectionReward table as an empty list of rows.
 */
import type { Rows } from './Rows.ts';

export const SkinCollectionReward: Rows<'SkinCollectionReward'> = [];
