import type { Rows } from '../Rows.ts';

/** the stars that complete the first stages; then one comes after every 8 */
const FIRST = [3, 5, 8, 11, 14, 17, 20, 24, 28, 33, 38, 44, 50];

/**
 * Three gifts for each stage of stars: parts of producers, food and time. The first ones come to a board with little room,
 * and to a full jar of energy, so there's a thing among them that a guest takes at once.
 */
const gifts = [
  [151, 26, 37],
  [151, 32, 36],
  [152, 133, 530],
  [50, 560, 801],
  [179, 95, 530],
  [152, 570, 510],
  [180, 96, 801],
  [153, 900, 530],
  [51, 134, 802],
  [180, 580, 511],
  [154, 903, 530],
  [181, 97, 802],
  [909, 906, 911],
  [214, 551, 801],
  [153, 560, 600],
  [181, 511, 802],
  [530, 901, 552],
  [154, 97, 530],
];

export const Starawardv2: Rows<'Starawardv2'> = Array.from({ length: 31 }, (_, i) => ({
  StarStage: FIRST[i] ?? FIRST.at(-1)! + 8 * (i + 1 - FIRST.length),
  // the first ones are for beginners
  Thing: gifts[i < gifts.length ? i : 13 + ((i - 13) % 5)]!.map((ID) => ({ ID, Num: 1 })),
}));
