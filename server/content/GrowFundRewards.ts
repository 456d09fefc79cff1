/*
 * Supplies the GrowFundRewards table as an empty list of rows.
 */
import type { Rows } from './Rows.ts';

export const GrowFundRewards: Rows<'GrowFundRewards'> = [];
