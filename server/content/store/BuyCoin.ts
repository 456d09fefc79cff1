import type { Rows } from '../Rows.ts';
import { currencyPacks } from './mall.ts';

/** Each section counts its cells from 0. */
export const BuyCoin: Rows<'BuyCoin'> = currencyPacks.map(({ id }) => ({ ID: id, Order: (id % 100) - 1 }));
