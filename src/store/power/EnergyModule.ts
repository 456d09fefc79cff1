import { EVT } from '../../core/EVT.ts';
import { Singleton } from '../../core/Singleton.ts';
import { services } from '../../core/services.ts';
import { platform } from '../../engine/platform.ts';
import { badNetwork } from '../../net/badNetwork.ts';
import { isRefused } from '../../net/NetworkAgent.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import type { GetQuickPayInfoRsp, QuickPayExchangeRsp } from '../../net/schema/gen/gamesrv.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { tellWhenSlow } from '../../ui/tips/tellWhenSlow.ts';
import { toast } from '../../ui/tips/toast.ts';
import { reloadPossessions } from '../../wallet/reloadPossessions.ts';

/** What power costs now. */
interface QuickPayInfo {
  ADTimes: number;
  ADPowerCount: number;
  /** the price of one exchange */
  Diamonds: number;
  /** what it brings */
  DiamondPowerCount: number;
}

/** Exchanges diamonds for power. */
export class EnergyModule extends Singleton<EnergyModule>() {
  /** none until the server has offered it */
  quickPayInfo: QuickPayInfo | null = null;
  private isExchanging = false;
  /** since when the price is out of date, by the device's uptime; nobody pays the next one before he can see it */
  private outdatedSince = 0;

  /** Whether the popup that sells power may open by itself. */
  isAvailable(): boolean {
    return !services.dataManager.audit;
  }

  sendGetQuickPayInfoReq(): void {
    services.networkManager.send(CMD.CMD_GET_QUICK_PAY_INFO_REQ, {});
  }
  setQuickPayInfo({ ADTimes, ADPowerCount, Diamonds, DiamondPowerCount }: GetQuickPayInfoRsp): void {
    this.quickPayInfo = { ADTimes, ADPowerCount, Diamonds, DiamondPowerCount };
    this.outdatedSince = 0;
  }

  /**
   * Buys power once at the price that is offered, and tells whether it came. A player with too few diamonds is shown
   * how to get more.
   */
  async exchange(): Promise<boolean> {
    const { quickPayInfo, isExchanging, outdatedSince } = this;
    if (outdatedSince && platform.uptime() - outdatedSince >= badNetwork.slow)
      toast(i18nKeys.COMMON_WAIT_CONNECTING_MSG);
    if (!quickPayInfo || isExchanging || outdatedSince) return false;
    if (!services.storeModule.checkCanBuy(PropertyType.Diamond, quickPayInfo.Diamonds)) return false;
    this.isExchanging = true;
    const reply = await tellWhenSlow(this.sendQuickPayExchangeReq());
    this.isExchanging = false;
    this.outdatedSince = platform.uptime();
    this.sendGetQuickPayInfoReq();
    return !!reply;
  }
  /** The reply, whose totals the player has already, or null when the exchange was refused or lost. */
  async sendQuickPayExchangeReq(): Promise<QuickPayExchangeRsp | null> {
    const { dataManager, eventMgr, networkManager } = services;
    const reply = await networkManager.sendAsync(CMD.CMD_QUICK_PAY_EXCHANGE_REQ, {});
    const isDone = !!reply && !isRefused(reply);
    if (isDone) {
      dataManager.changePropertyItem(reply.ChangedItems);
      eventMgr.emit(EVT.ENERGY_2_QUICK_PAY_EXCHANGE_RSP, reply);
    } else reloadPossessions();
    return isDone ? reply : null;
  }
}
