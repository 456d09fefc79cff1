/*
 * Supplies the GiftPackGear table as an empty list of rows.
 */
import type { Rows } from './Rows.ts';

export const GiftPackGear: Rows<'GiftPackGear'> = [];
