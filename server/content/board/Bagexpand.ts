import type { Rows } from '../Rows.ts';

/** cells that the bag has at first */
export const BAG_CELLS = 4;

/** What each further cell of the bag costs, in either currency. */
export const Bagexpand: Rows<'Bagexpand'> = Array.from({ length: 31 }, (_, i) => ({
  Gold: 100 + 50 * i * (i + 1),
  Diamond: 5 + 5 * i,
}));
