import { Singleton } from '../core/Singleton.ts';
import { services } from '../core/services.ts';
import { CMD } from '../net/schema/CMD.ts';
import type { Tables } from '../net/schema/tables.ts';
import { AutoGenReportManger } from '../report/AutoGenReportManger.ts';
import { PAGE_TYPE, TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '../report/gen/codes.ts';

interface UnitAwardInfo {
  readonly stageId: number;
  readonly giftPack: { readonly id: number };
}

/** The chapter packs. */
export class UnitAwardModule extends Singleton<UnitAwardModule>() {
  readonly chapterGiftPacks: Tables['ChapterGiftPack'][] = [];
  isGetUintAward = false;
  /** the pack of the chapter that was completed last */
  unitAwardInfo_one: UnitAwardInfo | null = null;
  unitAwardInfo_two: UnitAwardInfo | null = null;

  initialize(): void {}
  open(_pack: number): void {}

  /** The server may offer a pack for a chapter that is complete. */
  sendChapterCompletedReq(StageID: number, ChapterID: number): void {
    services.networkManager.send(CMD.CMD_CHAPTER_COMPLETED_REQ, { StageID, ChapterID });
  }
  /** Offers the pack of a chapter that was completed since the estate was left. */
  openWaiting(): void {
    if (!this.isGetUintAward || !this.unitAwardInfo_one) return;
    this.isGetUintAward = false;
    this.open(1);
    AutoGenReportManger.genUserTrackReport(
      PAGE_TYPE.PAGE_TYPE_508,
      USER_ACTION_TYPE.USER_ACTION_TYPE_4,
      TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_5,
    );
  }
}
