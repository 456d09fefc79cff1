import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { AnnounceType, DialogType, GiftPackCategory, SCENARIO } from '../../net/schema/configEnums.ts';
import { PAGE_TYPE, TRIGGER_TIME_TYPE } from '../../report/gen/codes.ts';

type Check = () => boolean;
const always = () => true;
const isPackOffered = (category: GiftPackCategory) => () => {
  const pack = services.giftPackManager.getCurByCategory(category);
  return !!pack && !pack.isOver;
};

interface Definitions {
  /** by DialogType */
  readonly type2idMap: { readonly [kind: number]: PopupId };
  /** by DialogType, whether a popup is on offer now; some count a show when they say yes */
  readonly type2ValidMap: { readonly [kind: number]: Check };
  /** the same for the announcements, which are asked for by their id */
  readonly popid2ValidMap: { readonly [id in PopupId]?: Check };
  /** by DialogType, the page that the event log names */
  readonly type2RptPgMap: { readonly [kind: number]: number };
  /** by SCENARIO, the moment that the event log names */
  readonly scn2RptTrgMap: { readonly [scenario: number]: number };
  /** by AnnounceType */
  readonly type2Popid4AnnounceMap: { readonly [type: number]: PopupId };
  /** the pages of announcements in the event log */
  readonly id2RptPgMap: { readonly [id in PopupId]?: number };
}

/** What is fixed about the popups that open by themselves. A feature adds the check of its own popup. */
export const PopupDef: Definitions = {
  type2idMap: {
    [DialogType.DG_IceBreakGiftPack]: PopupId.ONCE_BONUS,
    [DialogType.DG_PowerGiftPack]: PopupId.ENERGY_1,
    [DialogType.DG_GoldGiftPack]: PopupId.GOLD,
    [DialogType.DG_DiamondGiftPack]: PopupId.DIAMOND,
    [DialogType.DG_PowerAdvert]: PopupId.ENERGY_2,
    [DialogType.DG_Shop]: PopupId.STORE,
    [DialogType.DG_Shop_Tips]: PopupId.REFRESH_CONFIRM,
    [DialogType.DG_Seven_Gift]: PopupId.SEVEN_GIFT,
    [DialogType.DG_VIP]: PopupId.VIP_INFO,
    [DialogType.DG_ChapterPack]: PopupId.UNIT_AWARD,
    [DialogType.DG_AdvertCollection]: PopupId.AD_ACTIVE,
    [DialogType.DG_Shelf_Special]: PopupId.SHOP_SIMPLE,
    [DialogType.DG_Daily_Special]: PopupId.DAILY_BONUS,
    [DialogType.DG_Item_Supply]: PopupId.ITEM_SUPPLY,
    [DialogType.DG_Invite_Gift]: PopupId.INVITE,
    [DialogType.DG_Free_Gift]: PopupId.GAMEHUB,
    [DialogType.DG_Passport]: PopupId.PASSPORT,
    [DialogType.DG_BlindBox]: PopupId.BLIND_BOX,
    [DialogType.DG_Rank]: PopupId.RANK_POP,
    [DialogType.DG_Act_MakeUp_Passport]: PopupId.MAKE_UP_PASSPORT_POP,
    [DialogType.DG_Wishing_Bottle]: PopupId.WISHING_BOTTLE,
  },

  type2ValidMap: {
    [DialogType.DG_Act_MakeUp_Passport]: () => services.moduleManager.actMakeupBoardModule.isPassportAvailable(),
    [DialogType.DG_Shop]: always,
    [DialogType.DG_Shop_Tips]: always,
    [DialogType.DG_Item_Supply]: always,
    [DialogType.DG_IceBreakGiftPack]: () => services.dataManager.canOnceBonus,
    [DialogType.DG_PowerGiftPack]: isPackOffered(GiftPackCategory.PowerGiftPack),
    [DialogType.DG_GoldGiftPack]: isPackOffered(GiftPackCategory.GoldGiftPack),
    [DialogType.DG_DiamondGiftPack]: isPackOffered(GiftPackCategory.DiamondGiftPack),
    [DialogType.DG_Daily_Special]: () => !!services.gameManager?.bonusModule.isDailyAvailable,
    [DialogType.DG_ChapterPack]: () => !!services.unitAwardModule.unitAwardInfo_one,
    [DialogType.DG_AdvertCollection]: () => services.adActiveModule.isPopAvailable(),
    [DialogType.DG_BlindBox]: () => services.moduleManager.blindBoxModule.isAvailable(),
    [DialogType.DG_PowerAdvert]: () => services.energyModule.isAvailable(),
    [DialogType.DG_Seven_Gift]() {
      const { sevenGiftModule } = services;
      return !!sevenGiftModule.getSevenGiftsInfo() && sevenGiftModule.IsGet() && !sevenGiftModule.signed_in;
    },
    [DialogType.DG_Passport]: () => services.passportManager.isAvailable(),
    [DialogType.DG_Wishing_Bottle]: () => services.moduleManager.wishingBottleModule.isAvailable(),
    [DialogType.DG_VIP]: () => services.moduleManager.vipModule.isAvailable(),
    [DialogType.DG_Invite_Gift]: () => services.socialManager.isPopAvailable(),
    [DialogType.DG_Free_Gift]: () => services.gameHubModule.isAvailable(),
    // before the rankings open there is nothing in them
    [DialogType.DG_Rank]: () => services.rankModule.isOpen && services.rankModule.isAvailable(),
    [DialogType.DG_Shelf_Special]() {
      const { dataManager } = services;
      const isOpen = dataManager.getShopSimpleOpen();
      if (isOpen) dataManager.setShopSimpleOpen(false);
      return isOpen;
    },
  },
  popid2ValidMap: {
    [PopupId.ACT_BOARD_ANNOUNCE]: () => services.moduleManager.actBoardModule.isAvailable(),
    [PopupId.ACT_TREASURE_ANNOUNCE]: () => services.moduleManager.actTreasureModule.isAvailable(),
    [PopupId.ACT_MAKEUP_BOARD_ANNOUNCE]: () => services.moduleManager.actMakeupBoardModule.isAnnounceAvailable(),
    [PopupId.ANNOUNCE_BINGO]: () => services.moduleManager.bingoModule.isAnnounceAvailable(),
  },

  type2RptPgMap: {
    [DialogType.DG_IceBreakGiftPack]: PAGE_TYPE.PAGE_TYPE_501,
    [DialogType.DG_PowerGiftPack]: PAGE_TYPE.PAGE_TYPE_503,
    [DialogType.DG_GoldGiftPack]: PAGE_TYPE.PAGE_TYPE_504,
    [DialogType.DG_DiamondGiftPack]: PAGE_TYPE.PAGE_TYPE_505,
    [DialogType.DG_PowerAdvert]: PAGE_TYPE.PAGE_TYPE_5003,
    [DialogType.DG_Shop]: PAGE_TYPE.PAGE_TYPE_110,
    [DialogType.DG_Shop_Tips]: PAGE_TYPE.PAGE_TYPE_201,
    [DialogType.DG_Seven_Gift]: PAGE_TYPE.PAGE_TYPE_1001,
    [DialogType.DG_VIP]: PAGE_TYPE.PAGE_TYPE_507,
    [DialogType.DG_ChapterPack]: PAGE_TYPE.PAGE_TYPE_508,
    [DialogType.DG_AdvertCollection]: PAGE_TYPE.PAGE_TYPE_1003,
    [DialogType.DG_Shelf_Special]: PAGE_TYPE.PAGE_TYPE_112,
    [DialogType.DG_Daily_Special]: PAGE_TYPE.PAGE_TYPE_502,
    [DialogType.DG_Item_Supply]: PAGE_TYPE.PAGE_TYPE_102,
    [DialogType.DG_Invite_Gift]: PAGE_TYPE.PAGE_TYPE_1002,
    [DialogType.DG_Free_Gift]: PAGE_TYPE.PAGE_TYPE_301,
    [DialogType.DG_Passport]: PAGE_TYPE.PAGE_TYPE_509,
    [DialogType.DG_BlindBox]: PAGE_TYPE.PAGE_TYPE_1005,
    [DialogType.DG_Rank]: PAGE_TYPE.PAGE_TYPE_5102,
    [DialogType.DG_Act_MakeUp_Passport]: PAGE_TYPE.PAGE_TYPE_512,
    [DialogType.DG_Wishing_Bottle]: PAGE_TYPE.PAGE_TYPE_1015,
  },
  scn2RptTrgMap: {
    [SCENARIO.LACK_POWER]: TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_4,
    [SCENARIO.LACK_GOLD]: TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_4,
    [SCENARIO.LACK_DIAMOND]: TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_4,
    [SCENARIO.LOGIN]: TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_2,
    [SCENARIO.TOUCH_GOLD]: TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_3,
    [SCENARIO.TOUCH_DIAMOND]: TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_3,
    [SCENARIO.TOUCH_POWER]: TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_3,
    [SCENARIO.NEWBIE_COMPLETED]: TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_5,
    [SCENARIO.STAR_PASS]: TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_5,
    [SCENARIO.GO_MERGE]: TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_12,
    [SCENARIO.ENTER_BUILD]: TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_13,
  },

  type2Popid4AnnounceMap: {
    [AnnounceType.AnnounceTypeActBoard]: PopupId.ACT_BOARD_ANNOUNCE,
    [AnnounceType.AnnounceTypeActTreasure]: PopupId.ACT_TREASURE_ANNOUNCE,
    [AnnounceType.AnnounceTypeActMakeUp]: PopupId.ACT_MAKEUP_BOARD_ANNOUNCE,
    [AnnounceType.AnnounceTypeBingo]: PopupId.ANNOUNCE_BINGO,
  },
  id2RptPgMap: {
    [PopupId.ACT_TREASURE_ANNOUNCE]: PAGE_TYPE.PAGE_TYPE_1012,
    [PopupId.ACT_MAKEUP_BOARD_ANNOUNCE]: PAGE_TYPE.PAGE_TYPE_1013,
  },
};
