import { supplyPacks } from './mainGoods.ts';
import { mallPacks } from './mall.ts';
import { offerPacks } from './offers.ts';
import { packRows } from './packs.ts';
import type { Rows } from './Rows.ts';
import { cardPacks } from './vip.ts';

export const GiftPack: Rows<'GiftPack'> = packRows([...mallPacks, ...offerPacks, ...supplyPacks, ...cardPacks]);
