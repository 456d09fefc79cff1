/*
 * Turns a plain list of thing numbers into the gifts for stages of stars.
 */
import type { Rows } from './Rows.ts';

/** Three gifts for each stage of stars. */
const stages = [
  [151, 26, 530],
  [49, 510, 800],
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
];

/**
 * Position sets the stage: the thirteenth entry becomes stage 13.
 */
export const Starawardv2: Rows<'Starawardv2'> = stages.map((things, i) => ({
  StarStage: i + 1,
  Thing: things.map((ID) => ({ ID, Num: 1 })),
}));
