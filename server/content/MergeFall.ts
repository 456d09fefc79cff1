/*
 * Supplies the MergeFall table as an empty list of rows.
 */
import type { Rows } from './Rows.ts';

export const MergeFall: Rows<'MergeFall'> = [];
