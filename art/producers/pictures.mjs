// Producers as they are introduced and offered: twice as large as on the board.
import { fileURLToPath } from 'node:url';
import { atlases } from '../board/pictures.mjs';
import { drawn } from '../kit/pixels.mjs';

/** By category, the first level that is merged and produces. Those after it do so as well. */
const first = { 3: 4, 6: 4, 7: 9, 11: 6, 17: 4, 20: 5, 23: 4, 28: 1, 31: 1, 101: 2, 109: 2, 205: 4, 207: 2 };

const folder = fileURLToPath(new URL('../board/', import.meta.url));
const large = ([name, picture]) => {
  const [category, level] = name.match(/\d+/g);
  return Number(level) >= first[category] ? [[`producer/${category}-${level}`, drawn(picture, folder, 2)]] : [];
};
export const files = Object.fromEntries(Object.entries(atlases.things).flatMap(large));
