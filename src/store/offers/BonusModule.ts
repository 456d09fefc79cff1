import { sharedSynchronize } from '../../core/async/sharedSynchronize.ts';
import { EVT } from '../../core/EVT.ts';
import { Module } from '../../core/Module.ts';
import { PlatformConfig } from '../../core/PlatformConfig.ts';
import { services } from '../../core/services.ts';
import { TIME_TYPE } from '../../core/time/TIME_TYPE.ts';
import { GiftPackCategory } from '../../net/schema/configEnums.ts';
import { GiftPackStatus } from '../../net/schema/enums.ts';
import { DailyGiftPackModule } from './DailyGiftPackModule.ts';

/** Hears the seconds that an offer has left, once a second. */
export interface TickListener {
  whenTick(seconds: number): void;
}
interface DailyListener extends TickListener {
  refresh(): void;
}

/**
 * The time that is left of the ice-break pack and the daily packs, and whether the former may be offered. When the time of
 * any pack is over, it asks for what is offered then.
 */
export class BonusModule extends Module {
  private readonly once = new Set<TickListener>();
  private daily: DailyListener | null = null;
  private energy: TickListener | null = null;
  /** a purchase has asked for the packs anew */
  private isRefreshGiftInfo = false;

  override init(): void {
    if (!PlatformConfig.GIFT_PACK) return;
    const { eventMgr, timeManager } = services;
    timeManager.register(this, TIME_TYPE.SECOND);
    eventMgr.on(EVT.AFTER_BONUS_USER_GIFT_PACK_RSP, this.whenPacksChange, this);
    eventMgr.on(EVT.PAY_SUCCESS, this.whenPaid, this);
    eventMgr.on(EVT.GAME_BACK_TO_FOREGROUND, this.checkEnds, this);
    this.update();
  }

  // ---- listeners

  registerOnce(listener: TickListener): void {
    this.once.add(listener);
  }
  unregisterOnce(listener: TickListener): void {
    this.once.delete(listener);
  }
  registerDaily(listener: DailyListener): void {
    this.daily = listener;
  }
  unregisterDaily(): void {
    this.daily = null;
  }
  /** the popup that sells power, which shows some of the daily packs */
  registerEnergy(listener: TickListener): void {
    this.energy = listener;
  }
  unregisterEnergy(): void {
    this.energy = null;
  }

  // ---- time

  get onceCD(): number {
    return secondsUntil(services.dataManager.onceBonusEndTime);
  }
  get dailyCD(): number {
    return secondsUntil(services.dataManager.dailyBonusEndTime);
  }

  get isDailyAvailable(): boolean {
    return DailyGiftPackModule.isAvailable();
  }

  uniUpdate(): void {
    const { dataManager } = services;
    for (const listener of [...this.once]) listener.whenTick(this.onceCD);
    if (this.onceCD === 0) {
      dataManager.onceBonus = false;
      // one that wasn't shown yet has no end
      if ((this.icePack?.status ?? GiftPackStatus.Inactivated) !== GiftPackStatus.Inactivated)
        dataManager.canOnceBonus = false;
    }
    this.daily?.whenTick(this.dailyCD);
    this.energy?.whenTick(this.dailyCD);
    this.checkEnds();
  }
  private checkEnds(): void {
    if ([...services.giftPackManager.giftPacks.values()].some(({ isOver }) => isOver)) this.renew();
  }
  /** Asks what is offered now, and again only when the answer to that has come. */
  renew(): Promise<void> {
    return sharedSynchronize('bonus:renew', () => services.giftPackManager.askForData());
  }

  // ---- what the server says

  private get icePack() {
    return services.giftPackManager.getCurByCategory(GiftPackCategory.IceBreakGiftPack);
  }
  private whenPacksChange(): void {
    this.isRefreshGiftInfo = false;
    this.update();
  }
  private async whenPaid(): Promise<void> {
    if (this.isRefreshGiftInfo) return;
    this.isRefreshGiftInfo = true;
    await services.giftPackManager.askForData();
    this.isRefreshGiftInfo = false; // also when no answer came
  }

  private update(): void {
    const { dataManager } = services;
    const { icePack } = this;
    dataManager.canOnceBonus = dataManager.onceBonus = false;
    if (icePack?.valid) {
      const { status, expire } = icePack;
      // the popup starts the time of a new one before the server has heard of it
      if (status !== GiftPackStatus.Inactivated) dataManager.onceBonusEndTime = expire * 1000;
      const isOver = status !== GiftPackStatus.Inactivated && this.onceCD === 0;
      dataManager.canOnceBonus = status !== GiftPackStatus.Bought && !isOver;
      dataManager.onceBonus = status === GiftPackStatus.Activated && !isOver;
    }
    // the estate may have been shown before the server's answer came
    if (dataManager.onceBonus && !dataManager.audit) services.eventMgr.emit(EVT.ONCE_BONUS_SHOW, true);
    const [first] = DailyGiftPackModule.getValidPackList();
    if (first) dataManager.dailyBonusEndTime = first.expire * 1000;
    this.daily?.refresh();
  }
}

/** @param end in milliseconds */
export const secondsUntil = (end: number): number =>
  Math.max(0, Math.floor((end - services.timeHolder.getTime()) / 1000));
