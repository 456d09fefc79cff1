// The magic crystal that the estate is built with, in a box of 100 by 100: rosy, to be told from the blue diamond at a glance.
import { gold, shine } from './coin.mjs';
import { ball, down, puffed, star } from './draw.mjs';

export const crystal = puffed(`
  <path d='M24 78H76L84 95Q50 103 16 95Z' fill='#b8660c'/><path d='M25 75H75L82 91Q50 99 18 91Z' fill='${gold}'/>
  <circle cx='50' cy='45' r='41' fill='#8a1f8f'/><circle cx='50' cy='44' r='39' fill='${ball('#ffd9fb', '#f26fdc', '#a52fc0')}'/>
  ${star(51, 47, 19, down('#ffffff', '#ffe6fb'))}${shine('M19 36A34 34 0 0 1 38 15', 6, 0.85)}`);
