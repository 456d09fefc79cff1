import { EVT } from '../../core/EVT.ts';
import { Module } from '../../core/Module.ts';
import { services } from '../../core/services.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { PropertyType, ShopShelfType } from '../../net/schema/enums.ts';
import type { ExchangeShopGoodsRsp, GetGoodsInfoRsp, GoodsInfo } from '../../net/schema/gen/gamesrv.ts';
import { exchange } from './exchange.ts';

/** the place of the deal of the day on its shelf */
const DAILY_DEAL = 2;

/** The shelves of the game's own shop. It hands each good to whoever shows it; other shops ask for their own shelves. */
export class ShopModule extends Module {
  override init(): void {
    this.askForInfo();
    services.eventMgr.on(EVT.PROPERTY_UPDATED, this.whenChanged, this);
  }
  /** The special deal comes with some number of stars. */
  private whenChanged(type: PropertyType): void {
    if (type === PropertyType.Star && !services.dataManager.shopSpecialData?.Props.length) this.askForInfo();
  }
  askForInfo(): void {
    services.networkManager.send(CMD.CMD_GET_GOODS_INFO_REQ, {});
  }
  askForInfoByType(Type: ShopShelfType): void {
    services.networkManager.send(CMD.CMD_GET_GOODS_INFO_REQ, { Type });
  }

  procData(_command: CMD, { Goods }: GetGoodsInfoRsp): void {
    const { dataManager, eventMgr, itemSupplyModule, storeModule } = services;
    const emptied = new Set<ShopShelfType>();
    for (const good of Goods) {
      if (good.Type === ShopShelfType.ShopShelfTypeDaily && good.Index === DAILY_DEAL) dataManager.shopDailyData = good;
      if (good.Type === ShopShelfType.ShopShelfTypeSpecial) dataManager.shopSpecialData = good;
      const list =
        good.Type === ShopShelfType.ShopShelfTypeCardBoxShop
          ? storeModule.cardBox
          : itemSupplyModule.packsOf(good.Type);
      if (!list) continue;
      if (!emptied.has(good.Type)) list.length = 0;
      emptied.add(good.Type);
      list.push(good);
      if (good.Type === ShopShelfType.ShopShelfTypeBotanyCharger && good.Index === 0) itemSupplyModule.setTime();
    }
    eventMgr.emit(EVT.SHOP_SHELF_UPDATED, Goods);
  }

  /** Buys a good whose price is spent. What the reply brings is the caller's to take, at once. */
  async doExchange(good: GoodsInfo, bought: (reply: ExchangeShopGoodsRsp) => void): Promise<void> {
    const reply = await exchange(good);
    if (reply) bought(reply);
    this.askForInfo();
  }
}
