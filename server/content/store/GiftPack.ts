/*
 * Builds the pack rows from the joint list in allPacks.ts, where a new pack has to be entered.
 */
import type { Rows } from '../Rows.ts';
import { allPacks } from './allPacks.ts';
import { packRows } from './packFormat.ts';

export const GiftPack: Rows<'GiftPack'> = packRows(allPacks);
