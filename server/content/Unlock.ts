/*
 * Supplies the Unlock table as an empty list of rows.
 */
import type { Rows } from './Rows.ts';

export const Unlock: Rows<'Unlock'> = [];
