/*
 * Makes a row with number and count for each of the mall's valuables.
 */
import type { Rows } from '../Rows.ts';
import { valuables } from './mall.ts';

export const Valuables: Rows<'Valuables'> = valuables.map(({ id, count }) => ({ ID: id, Count: count }));
