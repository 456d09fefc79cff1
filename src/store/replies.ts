import { EVT } from '../core/EVT.ts';
import { Logger } from '../core/Logger.ts';
import { services } from '../core/services.ts';
import { emits, isRefused, type ReplyHandlers } from '../net/NetworkAgent.ts';
import { CMD } from '../net/schema/CMD.ts';
import type { PropertyItem } from '../net/schema/gen/gamesrv.ts';
import { takeLists } from '../wallet/taking.ts';

const logger = () => new Logger('StoreReplies');

/** Things that were bought wait in the gift queue. */
const emitsBought = (event: EVT) => (reply: { ChangedItems: PropertyItem[] }) => {
  services.dataManager.changePropertyItem(reply.ChangedItems);
  services.eventMgr.emit(EVT.FOLLOW_PROPERTY);
  services.storeModule.sendGetCachedThing();
  emits(event)(reply);
};

export const storeReplies: ReplyHandlers = {
  [CMD.CMD_GET_DAILY_GOODS_RSP](reply) {
    services.storeModule.setDailyGoodData(reply);
  },
  [CMD.CMD_BUY_DAILY_GOODS_RSP]: emitsBought(EVT.STORE_BUY_DAILY_GOODS_RSP),
  [CMD.CMD_GET_LIMITED_SALE_RSP](reply) {
    services.storeModule.setLimitedSaleItems(reply);
    services.eventMgr.emit(EVT.LIMITED_SUPPLY_REFRESH);
  },
  [CMD.CMD_REFRESH_LIMITED_SALE_RSP]({ Info, ChangedItems }) {
    if (Info) services.storeModule.setLimitedSaleItems(Info);
    services.dataManager.changePropertyItem(ChangedItems);
    services.eventMgr.emit(EVT.LIMITED_SUPPLY_REFRESH);
  },
  [CMD.CMD_BUY_LIMITED_SALE_RSP]: emitsBought(EVT.STORE_BUY_LIMITED_SALE_RSP),
  [CMD.CMD_GET_MALL_VALUABLES_RSP]({ ValuablesItems }) {
    services.storeModule.setValuablesData(ValuablesItems);
  },
  [CMD.CMD_BUY_MALL_VALUABLES_RSP]: emitsBought(EVT.STORE_BUY_MALL_VALUABLES_RSP),
  [CMD.CMD_GET_BANNER_GIFT_RSP]({ Items }) {
    services.storeModule.setBannerGiftPack(Items);
  },
  [CMD.CMD_GET_USER_SHOP_COIN_STATUS_RSP]({ FirstBuy }) {
    if (!FirstBuy) return;
    services.storeModule.goodsFirstBuyInfo = FirstBuy;
    services.eventMgr.emit(EVT.GET_USER_SHOP_COIN_STATUS_RSP);
  },
  [CMD.CMD_GET_GOODS_INFO_RSP](reply) {
    const shop = services.gameManager?.shopModule;
    if (isRefused(reply)) logger().warn(`cmd: ${CMD.CMD_GET_GOODS_INFO_RSP} has no err proc.`);
    else if (shop) shop.procData(CMD.CMD_GET_GOODS_INFO_RSP, reply);
    else logger().warn(`cmd: ${CMD.CMD_GET_GOODS_INFO_RSP} has no data proc.`);
  },
  [CMD.CMD_EXCHANGE_SHOP_GOODS_RSP]: emits(EVT.BUY_GOODS_RSP),
  [CMD.CMD_PAY_RESULT_NOTIFY]: emits(EVT.PAY_RESULT_NOTIFY),
  [CMD.CMD_GET_QUICK_PAY_INFO_RSP](reply) {
    if (isRefused(reply)) return;
    services.energyModule.setQuickPayInfo(reply);
    services.eventMgr.emit(EVT.GET_QUICK_PAY_INFO_RSP, reply);
  },

  [CMD.CMD_GET_ADVERT_DATA_RSP]: emits(EVT.CS_GET_ADVERT_DATA_RSP),
  [CMD.CMD_CLAIM_ADVERT_AWARDS_RSP](reply) {
    for (const { Type } of reply.RewardsProperty) services.propertyUI?.awaitIcons(Type);
    services.dataManager.changePropertyItem(reply.CurProperty);
    services.eventMgr.emit(EVT.CLAIM_ADVERT_AWARDS_RSP, reply);
  },
  [CMD.CMD_GET_ADVERT_COLLECTION_INFO_RSP](reply) {
    services.adActiveModule.adActives = reply;
  },

  [CMD.CMD_GET_USER_GIFT_PACK_RSP](reply) {
    if (!isRefused(reply))
      for (const info of reply.GiftPackInfo) services.dataManager.bonusInfo.set(info.GiftPackId, info);
    services.eventMgr.emit(EVT.BONUS_USER_GIFT_PACK_RSP, reply);
  },
  [CMD.CMD_ACTIVATE_GIFT_PACK_RSP]({ GiftPackInfo }) {
    if (!GiftPackInfo) {
      logger().error('no GiftPackInfo!');
      services.giftPackManager.askForData(); // it was over before the player saw it
      return;
    }
    const id = GiftPackInfo.GiftPackId;
    services.dataManager.bonusInfo.set(id, GiftPackInfo);
    const pack = services.giftPackManager.get(id);
    if (pack) pack.fromCS(GiftPackInfo);
    else logger().error(`no fit pack! id=${id}`);
  },
  [CMD.CMD_PRODUCER_PACK_STATUS_RSP](reply) {
    services.moduleManager.buyProdModule.take(reply);
  },
  [CMD.CMD_CHAPTER_COMPLETED_RSP](reply) {
    if (!isRefused(reply)) services.giftPackManager.refreshPacks(reply);
  },

  [CMD.CMD_CHECK_SIGNIN_REWARD_INFO_RSP](reply) {
    services.sevenGiftModule.setSevenGiftsInfo(reply);
  },
  [CMD.CMD_GET_SIGNIN_REWARD_V2_RSP](reply) {
    if (isRefused(reply)) {
      logger().error('seven sign is error');
      return;
    }
    const { sevenGiftModule, eventMgr } = services;
    const info = sevenGiftModule.getSevenGiftsInfo();
    if (info) info.LastGetSignInRewardTime = reply.LastGetSignInRewardTime;
    sevenGiftModule.progress = reply.Progress;
    sevenGiftModule.adProgress = reply.ADProgress;
    takeLists(reply, false); // its things come by a push of their own
    eventMgr.emit(EVT.GET_SEVEN_GIFT_RSP, reply);
  },

  [CMD.CMD_GET_USER_VIP_INFO_RSP]: emits(EVT.GET_VIP_INFO_RSP),
  [CMD.CMD_GET_VIP_REWARD_RSP]: emits(EVT.GET_VIP_REWARD_RSP),
  [CMD.CMD_GET_FLOAT_GIFT_INFO_RSP]: emits(EVT.GET_FLOAT_GIFT_INFO_RSP),
  [CMD.CMD_CLAIM_FLOAT_GIFT_REWARD_RSP]: emits(EVT.CLAIM_FLOAT_GIFT_REWARD_RSP),
  [CMD.CMD_MAGIC_BOTTLE_GET_STATUS_RSP]: emits(EVT.MAGIC_BOTTLE_GET_STATUS_ACK),
  [CMD.CMD_MAGIC_BOTTLE_REPORT_CLOSE_RSP]: emits(EVT.MAGIC_BOTTLE_REPORT_CLOSE_ACK),
  [CMD.CMD_MAGIC_BOTTLE_CLAIM_REWARD_RSP]: emits(EVT.MAGIC_BOTTLE_CLAIM_REWARD_ACK),
  [CMD.CMD_MAGIC_BOTTLE_POINTS_NOTIFY]: emits(EVT.MAGIC_BOTTLE_POINTS_NOTIFY),
};
