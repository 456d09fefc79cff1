import { EVT } from '../../core/EVT.ts';
import { PlatformConfig } from '../../core/PlatformConfig.ts';
import { PopupId } from '../../core/PopupId.ts';
import { Singleton } from '../../core/Singleton.ts';
import { services } from '../../core/services.ts';
import { TIME_TYPE } from '../../core/time/TIME_TYPE.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { GiftPackCategory } from '../../net/schema/configEnums.ts';
import { GiftPackStatus } from '../../net/schema/enums.ts';
import type { Tables } from '../../net/schema/tables.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import type { GiftPack } from '../packs/GiftPack.ts';
import { secondsUntil, type TickListener } from './BonusModule.ts';

export type Slot = 1 | 2;
const SLOTS: readonly Slot[] = [1, 2];

/** A chapter pack that runs. */
export interface UnitAwardInfo {
  readonly giftPack: GiftPack;
  readonly stageId: number;
  readonly stageName: string;
  /** how often it can be bought */
  readonly times: number;
}

/** The packs of completed chapters. At most two run: the first slot has the one that ends later. */
export class UnitAwardModule extends Singleton<UnitAwardModule>() {
  readonly chapterGiftPacks: Tables['ChapterGiftPack'][] = [];
  /** a chapter was completed, and its pack waits for the player to enter the estate */
  isGetUintAward = false;
  /** what the popup shows */
  curUnitAwardInfo: UnitAwardInfo | null = null;
  private readonly running: Record<Slot, UnitAwardInfo | null> = { 1: null, 2: null };
  private readonly listeners: Record<Slot, Set<TickListener>> = { 1: new Set(), 2: new Set() };
  /** a purchase has asked for the packs anew */
  private isRefreshGiftInfo = false;

  initialize(): void {
    if (!PlatformConfig.GIFT_PACK) return;
    const { eventMgr, timeManager } = services;
    eventMgr.on(EVT.AFTER_TABLE_READ, this.updateSlots, this);
    eventMgr.on(EVT.AFTER_BONUS_USER_GIFT_PACK_RSP, this.whenPacksChange, this);
    eventMgr.on(EVT.PAY_SUCCESS, this.onBoughtSucc, this);
    timeManager.register(this, TIME_TYPE.SECOND);
    this.updateSlots();
  }

  // ---- the slots

  get unitAwardInfo_one(): UnitAwardInfo | null {
    return this.running[1];
  }
  set unitAwardInfo_one(info: UnitAwardInfo | null) {
    this.fill(1, info);
  }
  get unitAwardInfo_two(): UnitAwardInfo | null {
    return this.running[2];
  }
  set unitAwardInfo_two(info: UnitAwardInfo | null) {
    this.fill(2, info);
  }
  private fill(slot: Slot, info: UnitAwardInfo | null): void {
    this.running[slot] = info;
    services.eventMgr.emit(EVT.CHANGE_UNIT_AWARD_BTN_STATE, slot);
  }

  private whenPacksChange(): void {
    this.isRefreshGiftInfo = false;
    this.updateSlots();
  }
  /** Before the tables are there nothing is registered; it runs again when they are. */
  private updateSlots(): void {
    const packs = services.giftPackManager
      .getListByCategory(GiftPackCategory.UnitAwardPack)
      .filter(({ status }) => status === GiftPackStatus.Activated);
    const infos = packs
      .flatMap((pack) => this.infoOf(pack) ?? [])
      .sort((a, b) => b.giftPack.expire - a.giftPack.expire);
    const isShown = infos.length === 1 || infos.length === 2; // the server never runs more, unless by mistake
    if (!isShown) this.isGetUintAward = false;
    this.unitAwardInfo_one = (isShown && infos[0]) || null;
    this.unitAwardInfo_two = (isShown && infos[1]) || null;
    const shown = this.curUnitAwardInfo?.giftPack;
    if (shown && !packs.includes(shown)) services.popupManager?.closeById(PopupId.UNIT_AWARD);
  }
  /** null for a pack that the tables know no chapter of */
  private infoOf(giftPack: GiftPack): UnitAwardInfo | null {
    const row = this.chapterGiftPacks.find(({ ID }) => ID === giftPack.gear);
    if (!row) return null;
    return {
      giftPack,
      stageId: row.StageID,
      times: row.Times,
      // the estate learns its names later
      get stageName() {
        return services.estateManager.getStageById(row.StageID)?.stageName ?? '';
      },
    };
  }

  // ---- time

  get unitCD_one(): number {
    return this.secondsLeft(1);
  }
  get unitCD_two(): number {
    return this.secondsLeft(2);
  }
  secondsLeft(slot: Slot): number {
    return secondsUntil((this.running[slot]?.giftPack.expire ?? 0) * 1000);
  }
  registerUnit_one(listener: TickListener): void {
    this.register(1, listener);
  }
  unregisterUnit_one(listener: TickListener): void {
    this.unregister(1, listener);
  }
  registerUnit_two(listener: TickListener): void {
    this.register(2, listener);
  }
  unregisterUnit_two(listener: TickListener): void {
    this.unregister(2, listener);
  }
  register(slot: Slot, listener: TickListener): void {
    this.listeners[slot].add(listener);
  }
  unregister(slot: Slot, listener: TickListener): void {
    this.listeners[slot].delete(listener);
  }

  uniUpdate(): void {
    for (const slot of SLOTS) {
      if (!this.running[slot]) continue;
      const seconds = this.secondsLeft(slot);
      for (const listener of [...this.listeners[slot]]) listener.whenTick(seconds);
      if (seconds > 0) continue;
      services.popupManager?.closeById(PopupId.UNIT_AWARD);
      this.fill(slot, null);
    }
  }

  // ---- the popup

  open(slot: Slot, comesByItself = false): void {
    if (!this.running[1]) return;
    this.curUnitAwardInfo = this.running[slot];
    services.popupManager?.open(PopupId.UNIT_AWARD, { data: { param: slot }, comesByItself });
  }
  /** Opens by itself with the cheaper pack. */
  arise(): void {
    const [one, two] = [this.running[1], this.running[2]];
    this.open(one && two && one.giftPack.attr.price > two.giftPack.attr.price ? 2 : 1, true);
  }
  openDefaultAward(): void {
    this.curUnitAwardInfo = this.running[1];
  }
  resetCurUnitAwardInfo(): void {
    this.curUnitAwardInfo = null;
  }
  /** Offers the pack of a chapter that was completed since the estate was left. */
  openWaiting(): void {
    if (!this.isGetUintAward || !this.unitAwardInfo_one) return;
    this.isGetUintAward = false;
    this.open(1, true);
    AutoGenReportManger.genUserTrackReport(
      PAGE_TYPE.PAGE_TYPE_508,
      USER_ACTION_TYPE.USER_ACTION_TYPE_4,
      TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_5,
    );
  }

  async onBoughtSucc(): Promise<void> {
    if (this.isRefreshGiftInfo) return;
    this.isRefreshGiftInfo = true;
    await services.giftPackManager.askForData();
    this.isRefreshGiftInfo = false; // also when no answer came
  }

  /** The server may offer a pack for a chapter that is complete. */
  sendChapterCompletedReq(StageID: number, ChapterID: number): void {
    services.networkManager.send(CMD.CMD_CHAPTER_COMPLETED_REQ, { StageID, ChapterID });
  }
}
