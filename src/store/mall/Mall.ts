import { EVT } from '../../core/EVT.ts';
import { Singleton } from '../../core/Singleton.ts';
import { services } from '../../core/services.ts';
import { formatDate } from '../../core/time/dates.ts';
import { isRefused } from '../../net/NetworkAgent.ts';
import { CMD } from '../../net/schema/CMD.ts';
import type { LimitedSaleRefreshType } from '../../net/schema/enums.ts';
import type {
  BannerGiftInfoItem,
  DailyGoodsInfoItem,
  GetDailyGoodsRsp,
  GetLimitedSaleRsp,
  GoodsInfo,
  ValuablesItem,
} from '../../net/schema/gen/gamesrv.ts';
import type { RspHead } from '../../net/schema/gen/packet.ts';
import type { Tables } from '../../net/schema/tables.ts';
import { i18nKeys } from '../../ui/i18n/i18nKeys.ts';
import { toast } from '../../ui/tips/toast.ts';
import type { StoreModule } from '../StoreModule.ts';
import { BannerGiftInfo } from './BannerGiftInfo.ts';
import type { CoinGiftPack } from './CoinGiftPack.ts';
import { type LimitedSupply, LimitedSupplyData } from './LimitedSupplyData.ts';

/** A thing that the store sells a few times a day. */
export interface ValuableData {
  readonly Id: number;
  /** diamonds */
  readonly price: number;
  /** how often it can still be bought */
  frequency: number;
  readonly thingId: number;
}
interface DailyGoodsData {
  /** when the next ones come, in seconds of the server's clock */
  readonly LastRefreshTime: number;
  readonly dailyGoods: readonly DailyGoodsInfoItem[];
}
interface Valuables {
  /** the day that they came on */
  readonly refreshTime: string;
  readonly valuableData: readonly ValuableData[];
}

/** What the store sells besides the offers that have popups of their own. The server keeps how much of it is left. */
export abstract class Mall extends Singleton<StoreModule>() {
  readonly buyCoinPacks: CoinGiftPack[] = [];
  /** the packs whose first purchase brings more, by id */
  goodsFirstBuyInfo: { [id: number]: boolean } = {};
  bannerGiftInfos: readonly BannerGiftInfo[] = [];
  DailyGoodData: DailyGoodsData | null = null;
  readonly limitedSaleCfg: Tables['LimitedSupply'][] = [];
  limitedSaleItems: readonly LimitedSupply[] = [];
  limitedSale: LimitedSupplyData | null = null;
  valuablesData: readonly ValuableData[] = [];
  valuables: Valuables | null = null;
  /** the shelf of card boxes */
  cardBox: GoodsInfo[] = [];

  // ---- what there is

  readonly sendGetBannerGiftReq = () => ask(CMD.CMD_GET_BANNER_GIFT_REQ);
  readonly sendGetShopGoodsInfoReq = () => ask(CMD.CMD_GET_USER_SHOP_COIN_STATUS_REQ);
  readonly sendGetDailyGoodsReq = () => ask(CMD.CMD_GET_DAILY_GOODS_REQ);
  readonly sendGetLimitedSaleReq = () => ask(CMD.CMD_GET_LIMITED_SALE_REQ);
  readonly sendGetMallValuablesReq = () => ask(CMD.CMD_GET_MALL_VALUABLES_REQ);
  readonly sendGetCachedThing = () => ask(CMD.CMD_GET_CACHED_THINGS_REQ);

  setBannerGiftPack(items: readonly BannerGiftInfoItem[]): void {
    this.bannerGiftInfos = items
      .toSorted((a, b) => a.ID - b.ID)
      .map(({ ID, GiftPackID, EndTimeTS, CountLeft }) => new BannerGiftInfo(ID, GiftPackID, EndTimeTS, CountLeft));
  }

  setDailyGoodData({ LastRefreshTime, Items }: GetDailyGoodsRsp): void {
    this.DailyGoodData = { LastRefreshTime, dailyGoods: Items };
    services.eventMgr.emit(EVT.STORE_DAILY_GOOD_RSP);
  }

  setLimitedSaleItems({ LimitedSaleItems, ADRefreshTimes, LastRefreshTime }: GetLimitedSaleRsp): void {
    const [first] = this.limitedSaleCfg;
    if (!first) return;
    this.limitedSaleItems = LimitedSaleItems.flatMap(({ ConfigID, Bought, Price, Type, ThingID }) => {
      const row = this.limitedSaleCfg.find(({ ID }) => ID === ConfigID);
      return row ? { frequency: row.Frequency - Bought, price: Price, type: Type, thingID: ThingID } : [];
    });
    this.limitedSale = new LimitedSupplyData(
      first.Time,
      ADRefreshTimes,
      first.RefreshCost,
      this.limitedSaleItems,
      LastRefreshTime,
    );
  }
  /** Shows what is known at once, and the server's answer later. */
  refreshSupplyCur(): void {
    this.sendGetLimitedSaleReq();
    services.eventMgr.emit(EVT.LIMITED_SUPPLY_REFRESH);
  }
  /** The server takes the diamonds, or the right that a claimed advert gave. */
  sendRefreshLimitedSaleReq(type: LimitedSaleRefreshType) {
    return services.networkManager.sendAsync(CMD.CMD_REFRESH_LIMITED_SALE_REQ, { Type: type });
  }

  async setValuablesData(items: readonly ValuablesItem[]): Promise<void> {
    const { dataManager, eventMgr, tableManager, timeHolder } = services;
    // they are asked for with the player's record, which may come before the tables
    if (!dataManager.valuables.length) await tableManager.AfterTableReadFeature.waitDone();
    this.valuablesData = items.flatMap(({ ConfigID, ThingID, Price, Count }) => {
      const row = dataManager.valuables.find(({ ID }) => ID === ConfigID);
      return row ? { Id: ConfigID, price: Price, frequency: row.Count - Count, thingId: ThingID } : [];
    });
    const refreshTime = formatDate(new Date(timeHolder.getTime()), 'yyyy/M/d');
    this.valuables = { refreshTime, valuableData: this.valuablesData };
    eventMgr.emit(EVT.VALUABLES_REFRESH);
  }

  // ---- buying: `onBought` gets what was bought, with its new count

  async sendBuyDailyGoodsReq(ConfigID: number, onBought?: (good: DailyGoodsInfoItem) => void): Promise<void> {
    const reply = await services.networkManager.sendAsync(CMD.CMD_BUY_DAILY_GOODS_REQ, { ConfigID });
    if (!this.isBought(reply, this.sendGetDailyGoodsReq)) return;
    const good = this.DailyGoodData?.dailyGoods.find((good) => good.ConfigID === ConfigID);
    if (!good) return;
    good.CountLeft--;
    onBought?.(good);
  }
  async sendBuyLimitedSaleReq(Things: number[], onBought?: (good: LimitedSupply) => void): Promise<void> {
    const reply = await services.networkManager.sendAsync(CMD.CMD_BUY_LIMITED_SALE_REQ, { Things });
    if (!this.isBought(reply, this.sendGetLimitedSaleReq)) return;
    for (const good of this.limitedSaleItems.filter(({ thingID }) => Things.includes(thingID))) {
      good.frequency--;
      onBought?.(good);
    }
  }
  async sendBuyMallValuablesReq(ThingIDs: number[], onBought?: (good: ValuableData) => void): Promise<void> {
    const reply = await services.networkManager.sendAsync(CMD.CMD_BUY_MALL_VALUABLES_REQ, { ThingIDs });
    if (!this.isBought(reply, this.sendGetMallValuablesReq)) return;
    for (const good of this.valuablesData.filter(({ thingId }) => ThingIDs.includes(thingId))) {
      good.frequency--;
      onBought?.(good);
    }
  }
  /**
   * Otherwise asks how things stand: the price was taken on this side already, and a purchase whose answer was lost may
   * have gone through all the same.
   */
  private isBought(reply: { Head?: RspHead | undefined } | null, askWhatIsLeft: () => void): boolean {
    if (reply && !isRefused(reply)) return true;
    if (!reply) toast(i18nKeys.COMMON_BAD_NETWORK_AND_RETRY_MSG);
    ask(CMD.CMD_GET_CURRENT_PROPERTY_ITEM_REQ);
    this.sendGetCachedThing();
    askWhatIsLeft();
    return false;
  }
}

const ask = (command: Parameters<typeof services.networkManager.send>[0]): void => {
  services.networkManager.send(command, {});
};
