/*
 * Supplies the Activeprod table as an empty list of rows.
 */
import type { Rows } from './Rows.ts';

export const Activeprod: Rows<'Activeprod'> = [];
