/*
 * Turns the chapter packs of offers.ts into rows that tie each pack's gear to its stage.
 */
import type { Rows } from '../Rows.ts';
import { chapterPacks } from './offers.ts';

export const ChapterGiftPack: Rows<'ChapterGiftPack'> = chapterPacks.map(({ gear, stage, times }) => ({
  ID: gear,
  StageID: stage,
  Times: times,
}));
