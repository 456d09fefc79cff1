/*
 * Assigns packs to their categories, one row for each, all under the same user tag.
 */
import { GiftPackCategory } from '../../../src/net/schema/configEnums.ts';
import type { Rows } from '../Rows.ts';
import { packsInTurn, WELCOME_PACK } from './offers.ts';

/** the tag of every player so far */
const UserTag = 30001;

/**
 * Object.entries turns the categories into strings, so they become numbers again below. A category
 * in packsInTurn equal to the first one would replace the welcome pack.
 */
export const GiftPackGear: Rows<'GiftPackGear'> = Object.entries({
  [GiftPackCategory.IceBreakGiftPack]: [WELCOME_PACK],
  ...packsInTurn,
}).map(([type, packs]) => ({
  UserTag,
  Type: Number(type),
  Cfg: packs.map((GiftPackId) => ({ GiftPackId })),
}));
