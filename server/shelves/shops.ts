import { bingoShop } from '../bingo/bingoShop.ts';
import { cardShop } from '../cards/cardShop.ts';
import { makeupShops } from '../makeup/makeupShop.ts';
import { fairShop } from '../memorial/fairShop.ts';
import { petShop } from '../pets/petShop.ts';
import { treasureShop } from '../treasure/treasureShop.ts';
import { mainShop } from './mainShop.ts';
import type { Shop } from './Shop.ts';

/** All shops. A new one is a table of goods with its opening times, and a line here. */
export const shops: readonly Shop[] = [mainShop, cardShop, fairShop, bingoShop, petShop, treasureShop, ...makeupShops];
