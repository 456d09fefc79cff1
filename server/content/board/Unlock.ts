/*
 * Four timed rows, each turning into a producer that can be emptied only once.
 */
import type { Rows } from '../Rows.ts';

export const Unlock: Rows<'Unlock'> = [
  { ID: 800, Time: 300, Rate: 60, Turnto: 850 },
  { ID: 801, Time: 1800, Rate: 180, Turnto: 851 },
  { ID: 802, Time: 7200, Rate: 480, Turnto: 852 },
  { ID: 803, Time: 28800, Rate: 1200, Turnto: 853 },
];
