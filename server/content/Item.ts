/*
 * Supplies the Item table as an empty list of rows.
 */
import type { Rows } from './Rows.ts';

export const Item: Rows<'Item'> = [];
