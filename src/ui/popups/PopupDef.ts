import type { PopupId } from '../../core/PopupId.ts';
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
  /** whether the event of an announcement runs */
  readonly popid2RunningMap: { readonly [id in PopupId]?: Check };
  /** by DialogType, the page that the event log names */
  readonly type2RptPgMap: { readonly [kind: number]: number | undefined };
  /** by SCENARIO, the moment that the event log names */
  readonly scn2RptTrgMap: { readonly [scenario: number]: number };
  /** by AnnounceType */
  readonly type2Popid4AnnounceMap: { readonly [type: number]: PopupId };
  /** the pages of announcements in the event log */
  readonly id2RptPgMap: { readonly [id in PopupId]?: number };
}

/** What is entered of each; the maps above are made from it. */
interface Popup<Kind> {
  readonly kind: Kind;
  /** the page that the event log names */
  readonly page?: number;
  /** whether it is on offer now; some count a show when they say yes */
  readonly isOnOffer: Check;
}
interface Announcement extends Popup<AnnounceType> {
  readonly event: () => { readonly isOnline: boolean };
}
type Table<Kind> = { readonly [id in PopupId]?: Popup<Kind> };
const byKind = <Kind extends number, Value>(table: Table<Kind>, value: (popup: Popup<Kind>, id: PopupId) => Value) =>
  Object.fromEntries(Object.entries(table).map(([id, popup]) => [popup.kind, value(popup, id as PopupId)]));
const byId = <Entry, Value>(table: { readonly [id in PopupId]?: Entry }, value: (popup: Entry) => Value) =>
  Object.fromEntries(Object.entries(table).map(([id, popup]) => [id, value(popup)]));

/** The popups that open by themselves; the server's table ScenarioPopCtrl says when, and which comes first. */
const offers: Table<DialogType> = {
  once_bonus: {
    kind: DialogType.DG_IceBreakGiftPack,
    page: PAGE_TYPE.PAGE_TYPE_501,
    isOnOffer: () => services.dataManager.canOnceBonus,
  },
  energy_1: {
    kind: DialogType.DG_PowerGiftPack,
    page: PAGE_TYPE.PAGE_TYPE_503,
    isOnOffer: isPackOffered(GiftPackCategory.PowerGiftPack),
  },
  gold: {
    kind: DialogType.DG_GoldGiftPack,
    page: PAGE_TYPE.PAGE_TYPE_504,
    isOnOffer: isPackOffered(GiftPackCategory.GoldGiftPack),
  },
  diamond: {
    kind: DialogType.DG_DiamondGiftPack,
    page: PAGE_TYPE.PAGE_TYPE_505,
    isOnOffer: isPackOffered(GiftPackCategory.DiamondGiftPack),
  },
  energy_2: {
    kind: DialogType.DG_PowerAdvert,
    page: PAGE_TYPE.PAGE_TYPE_5003,
    isOnOffer: () => services.energyModule.isAvailable(),
  },
  store: { kind: DialogType.DG_Shop, page: PAGE_TYPE.PAGE_TYPE_110, isOnOffer: always },
  refresh_confirm: { kind: DialogType.DG_Shop_Tips, page: PAGE_TYPE.PAGE_TYPE_201, isOnOffer: always },
  seven_gift: {
    kind: DialogType.DG_Seven_Gift,
    page: PAGE_TYPE.PAGE_TYPE_1001,
    isOnOffer() {
      const { sevenGiftModule } = services;
      return !!sevenGiftModule.getSevenGiftsInfo() && sevenGiftModule.IsGet() && !sevenGiftModule.signed_in;
    },
  },
  vip_info: {
    kind: DialogType.DG_VIP,
    page: PAGE_TYPE.PAGE_TYPE_507,
    isOnOffer: () => services.moduleManager.vipModule.isAvailable(),
  },
  unit_award: {
    kind: DialogType.DG_ChapterPack,
    page: PAGE_TYPE.PAGE_TYPE_508,
    isOnOffer: () => !!services.unitAwardModule.unitAwardInfo_one,
  },
  ad_active: {
    kind: DialogType.DG_AdvertCollection,
    page: PAGE_TYPE.PAGE_TYPE_1003,
    isOnOffer: () => services.adActiveModule.isPopAvailable(),
  },
  shop_simple: {
    kind: DialogType.DG_Shelf_Special,
    page: PAGE_TYPE.PAGE_TYPE_112,
    isOnOffer() {
      const { dataManager } = services;
      const isOpen = dataManager.getShopSimpleOpen();
      if (isOpen) dataManager.setShopSimpleOpen(false);
      return isOpen;
    },
  },
  daily_bonus: {
    kind: DialogType.DG_Daily_Special,
    page: PAGE_TYPE.PAGE_TYPE_502,
    isOnOffer: () => !!services.gameManager?.bonusModule.isDailyAvailable,
  },
  item_supply: { kind: DialogType.DG_Item_Supply, page: PAGE_TYPE.PAGE_TYPE_102, isOnOffer: always },
  invite: {
    kind: DialogType.DG_Invite_Gift,
    page: PAGE_TYPE.PAGE_TYPE_1002,
    isOnOffer: () => services.socialManager.isPopAvailable(),
  },
  gamehub: {
    kind: DialogType.DG_Free_Gift,
    page: PAGE_TYPE.PAGE_TYPE_301,
    isOnOffer: () => services.gameHubModule.isAvailable(),
  },
  passport: {
    kind: DialogType.DG_Passport,
    page: PAGE_TYPE.PAGE_TYPE_509,
    isOnOffer: () => services.passportManager.isAvailable(),
  },
  blind_box: {
    kind: DialogType.DG_BlindBox,
    page: PAGE_TYPE.PAGE_TYPE_1005,
    isOnOffer: () => services.moduleManager.blindBoxModule.isAvailable(),
  },
  // before the rankings open there is nothing in them
  rank_pop: {
    kind: DialogType.DG_Rank,
    page: PAGE_TYPE.PAGE_TYPE_5102,
    isOnOffer: () => services.rankModule.isOpen && services.rankModule.isAvailable(),
  },
  make_up_passport_pop: {
    kind: DialogType.DG_Act_MakeUp_Passport,
    page: PAGE_TYPE.PAGE_TYPE_512,
    isOnOffer: () => services.moduleManager.actMakeupBoardModule.isPassportAvailable(),
  },
  wishing_bottle: {
    kind: DialogType.DG_Wishing_Bottle,
    page: PAGE_TYPE.PAGE_TYPE_1015,
    isOnOffer: () => services.moduleManager.wishingBottleModule.isAvailable(),
  },
};

/** Those that announce an event, after the login and on the way to the estate, in the order of the table Announce. */
const announcements: { readonly [id in PopupId]?: Announcement } = {
  act_board_announce: {
    kind: AnnounceType.AnnounceTypeActBoard,
    event: () => services.moduleManager.actBoardModule,
    isOnOffer: () => services.moduleManager.actBoardModule.isAvailable(),
  },
  act_treasure_announce: {
    kind: AnnounceType.AnnounceTypeActTreasure,
    page: PAGE_TYPE.PAGE_TYPE_1012,
    event: () => services.moduleManager.actTreasureModule,
    isOnOffer: () => services.moduleManager.actTreasureModule.isAvailable(),
  },
  act_makeup_board_announce: {
    kind: AnnounceType.AnnounceTypeActMakeUp,
    page: PAGE_TYPE.PAGE_TYPE_1013,
    event: () => services.moduleManager.actMakeupBoardModule,
    isOnOffer: () => services.moduleManager.actMakeupBoardModule.isAnnounceAvailable(),
  },
  announce_bingo: {
    kind: AnnounceType.AnnounceTypeBingo,
    event: () => services.moduleManager.bingoModule,
    isOnOffer: () => services.moduleManager.bingoModule.isAnnounceAvailable(),
  },
};

export const PopupDef: Definitions = {
  type2idMap: byKind(offers, (_, id) => id),
  type2ValidMap: byKind(offers, ({ isOnOffer }) => isOnOffer),
  type2RptPgMap: byKind(offers, ({ page }) => page),
  type2Popid4AnnounceMap: byKind(announcements, (_, id) => id),
  popid2ValidMap: byId(announcements, ({ isOnOffer }) => isOnOffer),
  popid2RunningMap: byId(
    announcements,
    ({ event }) =>
      () =>
        event().isOnline,
  ),
  id2RptPgMap: byId(announcements, ({ page }) => page),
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
};
