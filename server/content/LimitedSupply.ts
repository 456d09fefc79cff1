/*
 * Supplies the LimitedSupply table as an empty list of rows.
 */
import type { Rows } from './Rows.ts';

export const LimitedSupply: Rows<'LimitedSupply'> = [];
