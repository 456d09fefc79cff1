/*
 * Turns each chapter pack into a row whose ID is its gear.
 */
import { chapterPacks } from './offers.ts';
import type { Rows } from './Rows.ts';

export const ChapterGiftPack: Rows<'ChapterGiftPack'> = chapterPacks.map(({ gear, stage, times }) => ({
  ID: gear,
  StageID: stage,
  Times: times,
}));
