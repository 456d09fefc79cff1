/*
 * Supplies the Passiveprod table as an empty list of rows.
 */
import type { Rows } from './Rows.ts';

export const Passiveprod: Rows<'Passiveprod'> = [];
