import { Singleton } from '../core/Singleton.ts';
import type { Tables } from '../net/schema/tables.ts';

/** The chapter packs. */
export class UnitAwardModule extends Singleton<UnitAwardModule>() {
  readonly chapterGiftPacks: Tables['ChapterGiftPack'][] = [];
  isGetUintAward = false;
  /** the pack of the chapter that was completed last */
  unitAwardInfo_one: object | null = null;

  initialize(): void {}
  open(_pack: number): void {}
}
