/*
 * Supplies the WealPacksDispPos table as an empty list of rows.
 */
import type { Rows } from './Rows.ts';

export const WealPacksDispPos: Rows<'WealPacksDispPos'> = [];
