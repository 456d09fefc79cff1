/*
 * Supplies the DressSuit table as an empty list of rows.
 */
import type { Rows } from './Rows.ts';

export const DressSuit: Rows<'DressSuit'> = [];
