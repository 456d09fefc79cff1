/*
 * Supplies the Bagexpand table as an empty list of rows.
 */
import type { Rows } from './Rows.ts';

export const Bagexpand: Rows<'Bagexpand'> = [];
