/** The enums of the configuration tables. Three have a twin in enums.ts that names the same numbers otherwise. */

export {
  CardType,
  GOODS_TAG,
  MailMessageType,
  MailPublishType,
  MONEY_TYPE,
  PropertyType,
  StoreType,
  UniPropType,
} from './enums.ts';

/** the popup scenarios of the automatic-popup broker */
export enum SCENARIO {
  INVALID = 0,
  LACK_POWER = 1,
  LACK_GOLD = 2,
  LACK_DIAMOND = 3,
  LOGIN = 4,
  TOUCH_GOLD = 5,
  TOUCH_DIAMOND = 6,
  NEWBIE_COMPLETED = 7,
  STAR_PASS = 8,
  TOUCH_POWER = 9,
  GO_MERGE = 10,
  ENTER_BUILD = 11,
  ENTER_ACT_MERGE = 12,
  ENTER_MAKEUP = 13,
  SCENARIO_MAX = 14,
}

/** the dialog kinds that the broker opens */
export enum DialogType {
  DG_Undefined = 0,
  DG_IceBreakGiftPack = 1,
  DG_PowerGiftPack = 2,
  DG_GoldGiftPack = 3,
  DG_DiamondGiftPack = 4,
  DG_PowerAdvert = 5,
  DG_Shop = 6,
  DG_Shop_Tips = 7,
  DG_Seven_Gift = 8,
  DG_VIP = 9,
  DG_ChapterPack = 10,
  DG_AdvertCollection = 11,
  DG_Shelf_Special = 12,
  DG_Daily_Special = 13,
  DG_Item_Supply = 14,
  DG_Invite_Gift = 15,
  DG_Free_Gift = 16,
  DG_Passport = 17,
  DG_BlindBox = 18,
  DG_Rank = 19,
  DG_Act_MakeUp_Passport = 20,
  DG_Wishing_Bottle = 21,
}

/** gift-pack categories */
export enum GiftPackCategory {
  NormalGiftPack = 0,
  ShopCoinPack = 1,
  IceBreakGiftPack = 2,
  DailyGiftPack = 3,
  PowerGiftPack = 4,
  GoldGiftPack = 5,
  DiamondGiftPack = 6,
  UnitAwardPack = 7,
  AdTicktPack = 8,
  ItemSupplyOne = 9,
  ItemSupplyTwo = 10,
  ItemSupplyThree = 11,
  ItemSupplyFour = 12,
  MAX = 13,
}

/** estate unit kinds */
export enum EstateUnitType {
  None = 0,
  Repair = 1,
  Decorate = 2,
  Upgrade = 3,
}

/** the effects of tool items */
export enum ITEM_USAGE {
  ITEM_USAGE_INVALID = 0,
  ITEM_USAGE_GOLD_UP = 1,
  ITEM_USAGE_POWER_UP = 2,
  ITEM_USAGE_DIAMOND_UP = 3,
  ITEM_USAGE_SPLIT = 4,
  ITEM_USAGE_CHARGE = 5,
  ITEM_USAGE_SPEED_UP = 6,
  ITEM_USAGE_EXPAND_BAG = 7,
  ITEM_USAGE_JIGSAW_NORMAL = 8,
  ITEM_USAGE_JIGSAW_SPECIAL = 9,
  ITEM_USAGE_INFINITE_POWER = 10,
  ITEM_USAGE_AREA_SPEED = 11,
  ITEM_USAGE_SCORE_UP = 12,
  ITEM_USAGE_COPY_THING = 13,
  ITEM_USAGE_ACC_SINGLE = 14,
}

export enum BUILD_TYPE {
  BUILD_TYPE_INVALID = 0,
  BUILD_TYPE_FIX = 1,
  BUILD_TYPE_DECARATE = 2,
  BUILD_TYPE_UPGRADE = 3,
}

export enum POP_CATEGORY {
  ONCE = 0,
  POWER = 1,
  POWER_AD = 2,
  GOLD = 3,
  DIAMOND = 4,
  VIP = 5,
  MALL = 6,
}

/** placement of welfare entries */
export enum WealPosType {
  MainUI = 0,
  InnerPop = 1,
}

/** activity announcements */
export enum AnnounceType {
  AnnounceTypeActBoard = 0,
  AnnounceTypeActTreasure = 1,
  AnnounceTypeActMakeUp = 2,
  AnnounceTypeBingo = 3,
}

export enum SkillType {
  SkillTypeNone = 0,
  SkillTypeAddProperty = 1,
}

export enum PetRank {
  PetRankNormal = 0,
  PetRankEpic = 1,
}

export enum SkillCast {
  SkillCastPass = 0,
  SkillCastAct = 1,
}

/** the same as on the wire, under the names that board code uses */
export enum THING_STATUS {
  THING_STATUS_NORMAL = 0,
  THING_STATUS_LOCKED_1 = 1,
  THING_STATUS_LOCKED_2 = 2,
  THING_STATUS_BUBBLE = 3,
}

/** where a suit is won */
export enum DRESS_SUIT_GET_WAY {
  MAKEUP = 1,
  ACT_TREASURE = 2,
  BINGO = 3,
  MEMORIAL = 4,
  GROWTH_FUND = 5,
  NEWBIE_BINGO = 6,
  DJ_GIFT_PACK = 7,
}
