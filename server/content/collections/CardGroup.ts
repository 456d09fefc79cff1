/*
 * Makes one row per card group, numbered from 1. Its card ids come from `cardId`, so they match
 * the Card rows.
 */
import type { Rows } from '../Rows.ts';
import { cardGroups, cardId } from './cards.ts';

export const CardGroup: Rows<'CardGroup'> = cardGroups.map(({ cards, chapter, outline, reward, ribbon }, group) => ({
  ID: group + 1,
  Name: `cards.${group + 1}`,
  StageID: chapter[0],
  ChapterID: chapter[1],
  ChapterName: `chapter.${chapter.join('.')}`,
  RibbonColor: ribbon,
  OutlineColor: outline,
  Cards: cards.map((_, i) => cardId(group, i)),
  Reward: reward,
}));
