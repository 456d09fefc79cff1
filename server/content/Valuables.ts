/*
 * Turns each of the valuables into a row with its count.
 */
import { valuables } from './mall.ts';
import type { Rows } from './Rows.ts';

export const Valuables: Rows<'Valuables'> = valuables.map(({ id, count }) => ({ ID: id, Count: count }));
