/*
 * Supplies the Card table as an empty list of rows.
 */
import type { Rows } from './Rows.ts';

export const Card: Rows<'Card'> = [];
