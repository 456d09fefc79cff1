/*
 * Supplies the PackPopLimit table as an empty list of rows.
 */
import type { Rows } from './Rows.ts';

export const PackPopLimit: Rows<'PackPopLimit'> = [];
