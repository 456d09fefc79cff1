/*
 * Supplies the TagFall table as an empty list of rows.
 */
import type { Rows } from './Rows.ts';

export const TagFall: Rows<'TagFall'> = [];
