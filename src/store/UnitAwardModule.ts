import { Singleton } from '../core/Singleton.ts';
import type { Tables } from '../net/schema/tables.ts';

/** The chapter packs. */
export class UnitAwardModule extends Singleton<UnitAwardModule>() {
  readonly chapterGiftPacks: Tables['ChapterGiftPack'][] = [];
  isGetUintAward = false;

  initialize(): void {}
}
