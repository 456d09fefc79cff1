/*
 * Flattens the chains into a row per level; IDs count up from firstId, and the keys follow I18N's
 * pattern.
 */
import { chains } from './chains.ts';
import type { Rows } from './Rows.ts';

export const Thing: Rows<'Thing'> = chains.flatMap(({ category, firstId, levels, text }) =>
  levels.map(([name], i) => ({
    ID: firstId + i,
    Category: category,
    Level: i + 1,
    Name: name,
    NameKey: `thing.${firstId + i}`,
    Description: text[0],
    DescriptionKey: `category.${category}.text`,
  })),
);
