/*
 * Supplies the Generalprod table as an empty list of rows.
 */
import type { Rows } from './Rows.ts';

export const Generalprod: Rows<'Generalprod'> = [];
