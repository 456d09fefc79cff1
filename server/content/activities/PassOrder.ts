/*
 * Numbers the days from 1 and gives each its orders.
 */
import type { Rows } from '../Rows.ts';
import { passDays } from './pass.ts';

export const PassOrder: Rows<'PassOrder'> = passDays.map((Orders, i) => ({ Day: i + 1, Orders }));
