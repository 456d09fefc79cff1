/*
 * Supplies the CardWeightShow table as an empty list of rows.
 */
import type { Rows } from './Rows.ts';

export const CardWeightShow: Rows<'CardWeightShow'> = [];
