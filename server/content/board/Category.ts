import { MEDAL_CHAINS } from '../activities/memorial.ts';
import type { Rows } from '../Rows.ts';
import { chains } from './chains.ts';

/**
 * Two of the highest level make the first of another category: pens write spells, spices lead to potions, pumpkins to a
 * kitchen, and a boat lies where rainbows end.
 */
export const continues: Record<number, number> = {
  4: 17,
  14: 28,
  15: 31,
  16: 20,
  ...Object.fromEntries(MEDAL_CHAINS.map((category) => [category, 116])),
};

export const Category: Rows<'Category'> = chains.map(({ category, name, text }) => ({
  Category: category,
  Change: continues[category],
  Name: name[0],
  NameKey: `category.${category}`,
  Desc: text[0],
  DescKey: `category.${category}.text`,
}));
