import { EVT } from '../../core/EVT.ts';
import { Formatter } from '../../core/Formatter.ts';
import { Module } from '../../core/Module.ts';
import { services } from '../../core/services.ts';
import { ask } from '../../net/ask.ts';
import { isRefused } from '../../net/NetworkAgent.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import type { GrowFundRewardsConfig } from '../../net/schema/gen/config.ts';
import type { FundInfo } from '../../net/schema/gen/gamesrv.ts';
import { sendForTap } from '../../ui/tips/tellWhenSlow.ts';
import { reloadPossessions } from '../../wallet/reloadPossessions.ts';

const TABLE = 'GrowFundRewards';
/** the setting that tells whether the dot has been seen on a day */
const DOT = 'GrowthFund';

/** The growth fund: bought once, it pays with the stars. */
export class GrowthFundModule extends Module {
  /** whether the suit of its last level was shown on this device */
  readonly GROWTH_FUND_PREVIEW_OPEN_KEY = 'growth_fund_preview_open_key';
  readonly levels = new Map<number, GrowFundRewardsConfig>();
  unlockStar = 0;
  /** the pack that opens it, 0 while there is none */
  giftPackId = 0;
  /** it is bought */
  giftPackActive = false;
  claimedLevels: readonly number[] = [];
  /** the popup has shown its last level first */
  isFinishOpen = false;
  private hasRecord = false;
  /** claims without an answer yet; what the server tells until then of what was claimed is older than they are */
  private claims = 0;
  /** from the start on, as the first question only waits for the table */
  private isAsking = true;
  private dot = false;

  override async init(): Promise<void> {
    const { eventMgr } = services;
    eventMgr.on(EVT.PROPERTY_UPDATED, this.whenPropertyChanges, this);
    eventMgr.on(EVT.PAY_SUCCESS, () => void (this.giftPackActive || this.loadSummary()), this); // it may come later
    const table = await services.tableManager.loadOwn(TABLE);
    for (const row of table?.Ary ?? []) this.levels.set(row.Level, row);
    await this.loadSummary();
    this.remind();
  }
  /** Once a day, until he has it. */
  remind(): void {
    if (!this.giftPackActive || !this.hasStars) this.isRedDot = this.isDotDue();
  }
  /** Any change is a chance to ask again for what the line has lost. */
  private async whenPropertyChanges(type: PropertyType): Promise<void> {
    if (!this.hasRecord && this.hasStars && !this.isAsking) await this.loadSummary();
    else if (type === PropertyType.Star) this.showClaimable();
  }

  // ---- what there is to have

  private get hasStars(): boolean {
    return services.dataManager.property.star >= this.unlockStar;
  }
  /** it can be bought or claimed from */
  get isAvailable(): boolean {
    return this.hasStars && this.claimedLevels.length < this.levels.size && !services.dataManager.audit;
  }
  getClaimLevels(): GrowFundRewardsConfig[] {
    if (!this.giftPackActive) return [];
    const { star } = services.dataManager.property;
    return [...this.levels.values()]
      .filter(({ Level, StarStage }) => StarStage <= star && !this.claimedLevels.includes(Level))
      .sort((a, b) => a.Level - b.Level);
  }

  /** something can be claimed, or the player can have it and hasn't looked at it today */
  get isRedDot(): boolean {
    return this.dot && this.isAvailable;
  }
  set isRedDot(shows: boolean) {
    this.dot = shows;
    services.eventMgr.emit(EVT.GROWTH_FUND_RED_DOT_UPDATE);
  }
  private showClaimable(): void {
    this.isRedDot = this.giftPackActive ? this.getClaimLevels().length > 0 : this.dot;
  }
  /** Whether he wasn't reminded today. */
  private isDotDue(): boolean {
    const day = Formatter.formatDate(new Date(services.timeHolder.getTime()), 'yyyyMMdd');
    const seen = services.storeManager.getItem<{ day: string; isRed: boolean }>(DOT);
    if (seen && seen.day === day) return seen.isRed;
    services.storeManager.setItem(DOT, { day, isRed: false });
    return true;
  }

  // ---- requests

  async loadSummary(): Promise<void> {
    this.isAsking = true;
    await ask(CMD.CMD_GROW_FUND_INFO_REQ, {}, ({ Info, UnlockStar }) => {
      this.unlockStar = UnlockStar;
      this.take(Info);
    });
    this.isAsking = false;
  }
  private take(info: FundInfo | undefined): void {
    this.hasRecord = !!info;
    if (info) {
      this.isFinishOpen = info.FinishOpen;
      this.giftPackId = info.GiftPackId;
      if (!this.claims) this.claimedLevels = info.Levels;
      this.giftPackActive = info.Active;
    }
    this.tell();
  }
  private tell(): void {
    this.showClaimable();
    services.eventMgr.emit(EVT.GROWTH_FUND_INFO_UPDATE);
  }

  /**
   * What is asked for counts as claimed at once, or a slow line would offer it again.
   * @param level 0 for all that can be claimed
   */
  async sendGrowFoundRewardReq(level: number): Promise<void> {
    const asked = this.getClaimLevels().flatMap(({ Level }) => (!level || Level === level ? Level : []));
    if (!asked.length) return;
    this.claimedLevels = [...this.claimedLevels, ...asked];
    this.tell();
    this.claims++;
    const reply = await sendForTap(CMD.CMD_GROW_FUND_REWARD_REQ, { Level: level });
    this.claims--;
    if (reply && !isRefused(reply)) {
      this.take(reply.Info);
      await services.effectLayer?.playCommonRewardCS(reply);
      return;
    }
    reloadPossessions(); // it may have been paid
    await this.loadSummary();
  }
}
