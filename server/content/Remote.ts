/*
 * Supplies the Remote table as an empty list of rows.
 */
import type { Rows } from './Rows.ts';

export const Remote: Rows<'Remote'> = [];
