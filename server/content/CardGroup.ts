/*
 * Supplies the CardGroup table as an empty list of rows.
 */
import type { Rows } from './Rows.ts';

export const CardGroup: Rows<'CardGroup'> = [];
