import type { Rows } from './Rows.ts';

export const GiftPack: Rows<'GiftPack'> = [];
