import type { Rows } from './Rows.ts';

export const ChapterGiftPack: Rows<'ChapterGiftPack'> = [];
