/*
 * Supplies the Announce table as an empty list of rows.
 */
import type { Rows } from './Rows.ts';

export const Announce: Rows<'Announce'> = [];
