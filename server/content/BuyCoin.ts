/*
 * Supplies the BuyCoin table as an empty list of rows.
 */
import type { Rows } from './Rows.ts';

export const BuyCoin: Rows<'BuyCoin'> = [];
