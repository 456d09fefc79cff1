/*
 * Supplies the AdvertCollectionLevel table as an empty list of rows.
 */
import type { Rows } from './Rows.ts';

export const AdvertCollectionLevel: Rows<'AdvertCollectionLevel'> = [];
