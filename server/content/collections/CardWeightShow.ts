/*
 * Lists how many cards each box holds, with its star odds copied.
 */
import type { Rows } from '../Rows.ts';
import { cardBoxes } from './cards.ts';

export const CardWeightShow: Rows<'CardWeightShow'> = Object.entries(cardBoxes).map(([id, { cards, odds }]) => ({
  ID: Number(id),
  Num: cards,
  Weights: [...odds],
}));
