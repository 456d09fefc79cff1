/*
 * Fills the GiftPack table by passing all packs through packRows.
 */
import { allPacks } from './allPacks.ts';
import { packRows } from './packs.ts';
import type { Rows } from './Rows.ts';

export const GiftPack: Rows<'GiftPack'> = packRows(allPacks);
