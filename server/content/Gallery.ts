/*
 * Supplies the Gallery table as an empty list of rows.
 */
import type { Rows } from './Rows.ts';

export const Gallery: Rows<'Gallery'> = [];
