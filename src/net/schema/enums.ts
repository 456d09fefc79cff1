/** The enums of the game messages. The numbers are shared with the server and with stored scenes. */

// Currencies and rewards

export enum PropertyType {
  None = 0,
  Crystal = 1,
  Star = 2,
  Power = 3,
  Gold = 4,
  Diamond = 5,
  AdvertTicket = 6,
  PowerLimit = 7,
  KtvScore = 8,
  Max = 9,
}

export enum UniPropType {
  UniPropTypeNone = 0,
  UniPropTypeProperty = 1,
  UniPropTypeThing = 2,
  UniPropTypeJigsaw = 3,
  UniPropTypeAct = 4,
  UniPropAvatarFrame = 5,
  UniPropDressSuit = 6,
  UniPropTypeBox = 7,
  UniPropTypeCard = 8,
  UniPropTypeCardBundle = 9,
  UniPropTypePetSkin = 10,
  UniPropTypeRightCard = 11,
}

export enum UniPropActType {
  UniPropActTypeInvalid = 0,
  UniPropActTypeBoard1Score = 1,
  UniPropActTypeTreasureLottery = 2,
  UniPropActTypeTreasureOrderCoin = 3,
  UniPropActTypeTreasureOrderScore = 4,
  UniPropActTypeMakeupPassScore = 5,
  UniPropActTypeBingoTicket = 6,
}

export enum UniRightCardType {
  UniRightCardTypeNone = 0,
  UniRightCardTypeDay = 1,
  UniRightCardTypeWeek = 2,
  UniRightCardTypeMonth = 3,
  UniRightCardTypeForEver = 4,
}

export enum RightType {
  RightTypeNone = 0,
  RightTypeGrid = 1,
  RightTypeNoAdv = 2,
}

// Merge board

export enum THING_STATUS {
  NORMAL = 0,
  LOCKED_1 = 1,
  LOCKED_2 = 2,
  BUBBLE = 3,
}

export enum SyncType {
  SyncNone = 0,
  SyncMove = 1,
  SyncExChange = 2,
  SyncPassiveProduce = 3,
  SyncActiveProduce = 4,
  SyncDrop = 5,
  SyncMerge = 6,
  SyncUpdate = 7,
  SyncSatus = 8,
  SyncExtrusion = 9,
  SyncRemoveRunOut = 10,
  SyncSplit = 11,
  SyncAddCapacity = 12,
  SyncBagIn = 13,
  SyncBagOut = 14,
  SyncContinue = 15,
  SyncJigsawDrop = 16,
  SyncAccAroundStart = 17,
  SyncAccAroundMove = 18,
  SyncAccAroundEnd = 19,
  SyncFill = 20,
  SyncUpdateFill = 21,
  SyncCopyThing = 22,
  SyncAccSingle = 23,
  SyncRemoveItem = 24,
}

export enum STEP_TYPE {
  TypeNone = 0,
  TypeGrid = 1,
  TypeBag = 2,
  TypeProduce = 3,
  TypeReduce = 4,
  TypeExChange = 5,
  TypeDrop = 6,
  TypeExtrusion = 7,
}

export enum ThingManualUnlockStatus {
  Locked = 0,
  Show = 1,
  Unlocked = 2,
}

// Orders, estate and guides

export enum OrderType {
  MainBoard = 0,
  PassOrder = 1,
  ActBoard = 2,
  ActTreasure = 3,
  ActMakeup = 4,
  ActBingo = 5,
}

export enum EstateUnitType {
  Undefined = 0,
  Repair = 1,
  Decorate = 2,
  Upgrade = 3,
}

export enum UserGuidesType {
  BaseGuides = 0,
  BagGuides = 1,
  StoreGuides = 2,
  SilkbagGuides = 3,
  ActTreasureGuides = 4,
  FirstGetPiggybank = 5,
  FirstUseAccelerator = 6,
  FirstGetBubble = 7,
  ActMakeupGuide = 8,
  GalleryGuides = 9,
  CacheThingGuides = 10,
  PowerEmptyGuides = 11,
  SignInRewardUnlock = 12,
  GalleryUnlock = 13,
  AdvertCollectionUnlock = 14,
  RoleDressUnlock = 15,
  RankUnlock = 16,
  PassportUnlock = 17,
  BlindBoxUnlock = 18,
  CardCollectionUnlock = 19,
  FreeRestoreGuides = 20,
  NewbieBingoGuides = 21,
  PetGiftPackUnlock = 22,
  PetGiftPackNewbie = 23,
}

// Store, offers and ads

export enum PayScene {
  PaySceneNone = 0,
  PaySceneShopCoin = 1,
  PaySceneNewbieGift = 2,
  PaySceneLimitedGift = 3,
  PaySceneBannerGift = 4,
  PaySceneIceBreakPack = 5,
  PaySceneDailyGiftPack = 6,
  PayScenePowerGiftPack = 7,
  PaySceneGoldGiftPack = 8,
  PaySceneDiamondGiftPack = 9,
  PaySceneVIPWeek = 10,
  PaySceneVIPMonth = 11,
  PayScenePass = 12,
  PaySceneChapterPack = 14,
  PaySceneChargerPack = 15,
  PayScenePowerCharger = 16,
  PaySceneActBoard = 17,
  PaySceneActTreasure = 18,
  PaySceneActMakeupPass = 19,
  PaySceneActMakeupStore = 20,
  PaySceneMagicBottle = 21,
  PaySceneBingoGiftPack = 22,
  PaySceneProducerPack = 23,
  PaySceneKtvPack = 24,
  PaySceneGrowFound = 25,
  PayScenePetSkin = 26,
  PaySceneEndlessMagicPack = 27,
}

export enum GiftPackCategory {
  NormalGiftPack = 0,
  ShopCoinPack = 1,
  IceBreakGiftPack = 2,
  DailyGiftPack = 3,
  PowerGiftPack = 4,
  GoldGiftPack = 5,
  DiamondGiftPack = 6,
  ChapterGiftPack = 7,
  ShopAdvertTicket = 8,
  BotanyChargerPack = 9,
  MedicamentChargerPack = 10,
  ClothesChargerPack = 11,
  BagChargerPack = 12,
  GC_Max = 13,
}

export enum GiftPackStatus {
  Inactivated = 0,
  Activated = 1,
  Bought = 2,
}

export enum StoreType {
  NormalStore = 0,
  ActStore = 1,
}

export enum ShopShelfType {
  ShopShelfTypeAll = 0,
  ShopShelfTypeBanner = 1,
  ShopShelfTypeDaily = 2,
  ShopShelfTypeSpecial = 3,
  ShopShelfTypeLimited = 4,
  ShopShelfTypeValuable = 5,
  ShopShelfTypePower = 6,
  ShopShelfTypeAd_Ticket = 7,
  ShopShelfTypeGold = 8,
  ShopShelfTypeDiamond = 9,
  ShopShelfTypeAllCharger = 10,
  ShopShelfTypeBotanyCharger = 11,
  ShopShelfTypeMedicamentCharger = 12,
  ShopShelfTypeClothesCharger = 13,
  ShopShelfTypeBagCharger = 14,
  ShopShelfTypeActShopGiftPack = 15,
  ShopShelfTypeActShopActItem = 16,
  ShopShelfTypeActShopSpecialItem = 17,
  ShopShelfTypeActShopAll = 18,
  ShopShelfTypeActTreasure = 19,
  ShopShelfTypeActMakeupGiftPack = 20,
  ShopShelfTypeActMakeupItem = 21,
  ShopShelfTypeActMakeupSpecialItem = 22,
  ShopShelfTypeBingoGiftPack = 23,
  ShopShelfTypeBingoItem = 24,
  ShopShelfTypeBingoAdvert = 25,
  ShopShelfTypeProducerPack = 26,
  ShopShelfTypeCardBoxShop = 27,
  ShopShelfTypePetSkin = 28,
  ShopShelfTypeBingoTicketExchange = 29,
}

export enum GoodsType {
  GoodsTypeNone = 0,
  GoodsTypeFree = 1,
  GoodsTypeAdvert = 2,
  GoodsTypeGold = 3,
  GoodsTypeDiamond = 4,
  GoodsTypeRMB = 5,
  GoodsTypeCrystal = 6,
}

export enum GOODS_TAG {
  GOODS_TAG_INVALID = 0,
  GOODS_TAG_NORMAL = 1,
  GOODS_TAG_SELL = 2,
  GOODS_TAG_HOT = 3,
  GOODS_TAG_DISCOUNT = 4,
}

export enum MONEY_TYPE {
  MONEY_TYPE_INVALID = 0,
  MONEY_TYPE_DIAMOND = 1,
  MONEY_TYPE_GOLD = 2,
  MONEY_TYPE_RMB = 3,
}

export enum DailyGoodsType {
  DailyGoodsTypeNone = 0,
  DailyGoodsTypeFree = 1,
  DailyGoodsTypeAdvert = 2,
}

export enum LimitedSaleRefreshType {
  LimitedSaleRefreshTypeNone = 0,
  LimitedSaleRefreshTypeDiamond = 1,
  LimitedSaleRefreshTypeAD = 2,
}

export enum AdvertType {
  AdvertTypeNone = 0,
  AdvertTypePower = 1,
  AdvertTypeCoolDown = 2,
  AdvertTypeBubbleThing = 3,
  AdvertTypeUnlockThing = 4,
  AdvertTypeLimitedSale = 5,
  AdvertTypeDailyBox = 6,
  AdvertTypeDailyDiamond = 7,
  AdvertTypeDailyGold = 8,
  AdvertTypeSignInReward = 9,
  AdvertTypeFloatGift = 10,
  AdvertTypeShopSpecial = 11,
  AdvertTypeBingoShop = 12,
  AdvertTypeCardBoxShop = 13,
  AdvertTypeEndlessMagicPack = 14,
}

export enum WatchADType {
  WatchADTypeNone = 0,
  WatchADTypeQuickPay = 1,
  WatchADTypeRecoveryPower = 2,
  WatchADTypeMax = 3,
}

export enum ORDER_STATUS {
  ORDER_NOT_PAY = 0,
  ORDER_EXPIRE = 1,
  ORDER_PAID = 2,
  ORDER_DELIVERED = 3,
  ORDER_CONFIRMED = 4,
}

// Activities and live events

export enum ActMakeUpTopic {
  TopicUndefined = 0,
  MakeUpTopic = 1,
  TeaTimeTopic = 2,
  ChildrensDayTopic = 3,
}

export enum ActTreasureLotteryTag {
  ActTreasureLotteryTagNone = 0,
  ActTreasureLotteryTagRare = 1,
  ActTreasureLotteryTagBest = 2,
}

export enum JigsawPieceType {
  JigSawPieceTypeNone = 0,
  JigSawPieceType1 = 1,
  JigSawPieceType2 = 2,
  JigSawPieceType3 = 3,
  JigSawPieceType4 = 4,
  JigSawPieceType5 = 5,
  JigSawPieceType6 = 6,
  JigSawPieceType7 = 7,
  JigSawPieceType8 = 8,
  JigSawPieceType9 = 9,
  JigSawPieceTypeJoker = 99,
}

export enum BingoTaskType {
  BingoTaskUndefined = 0,
  BingoTaskDailySign = 1,
  BingoTaskPowerCount = 2,
  BingoTaskTypeOrder = 3,
  BingoTaskDiamondConsume = 4,
  BingoTaskTypeCrystalConsume = 5,
  BingoTaskTypeStarNum = 6,
  BingoTaskTypeMergeProduce = 7,
  BingoTaskTypePay = 8,
}

// Collections and social

export enum GalleryRewardType {
  GalleryRewardTypeNone = 0,
  GalleryRewardTypeThing = 1,
  GalleryRewardTypeCategory = 2,
  GalleryRewardTypeTotal = 3,
}

export enum CardType {
  CardTypeNone = 0,
  CardTypeNormal = 1,
  CardTypeGolden = 2,
}
export enum CardRewardType {
  CardRewardTypeNone = 0,
  CardRewardTypeCard = 1,
  CardRewardTypeGroup = 2,
}

export enum MailMessageType {
  ANNOUNCEMENT = 0,
  PRIVATE_MAIL = 1,
  MAX = 2,
}

export enum MailPublishType {
  BROADCAST = 0,
  GROUP = 1,
  PERSONAL = 2,
}

export enum Gender {
  GenderUnknown = 0,
  Male = 1,
  Female = 2,
}

export enum WXSubscribeType {
  WXSubscribeTypeNone = 0,
  WXSubscribeTypeMail = 1,
  WXSubscribeTypeJigsaw = 2,
  WXSubscribeTypePowerRecovery = 3,
  WXSubscribeTypeAct = 4,
  WXSubscribeTypeVerUpdate = 5,
}

/** The regions that compete in stars. */
export enum CNRegion {
  REGION_UNKNOWN = 0,
  BEI_JIN = 1,
  TIAN_JIN = 2,
  HE_BEI = 3,
  SHAN_XI = 4,
  NEI_MENG_GU = 5,
  LIAO_NING = 6,
  JI_LIN = 7,
  HEI_LONG_JIANG = 8,
  SHANG_HAI = 9,
  JIANG_SU = 10,
  ZHE_JIANG = 11,
  AN_HUI = 12,
  FU_JIAN = 13,
  JIANG_XI = 14,
  SHAN_DONG = 15,
  HE_NAN = 16,
  HU_BEI = 17,
  HU_NAN = 18,
  GUANG_DONG = 19,
  GUANG_XI = 20,
  HAI_NAN = 21,
  CHONG_QING = 22,
  SI_CHUAN = 23,
  GUI_ZHOU = 24,
  YUN_NAN = 25,
  XI_ZANG = 26,
  SHAAN_XI = 27,
  GAN_SU = 28,
  QING_HAI = 29,
  NING_XIA = 30,
  XIN_JIANG = 31,
  TAI_WAN = 32,
  XIANG_GANG = 33,
  AO_MEN = 34,
}

export enum GameClubRewardType {
  GameClubRewardTypeNone = 0,
  GameClubRewardTypeSend = 1,
  GameClubRewardTypeThumbUp = 2,
  GameClubRewardTypeJoin = 3,
}

// Not of the schema itself, but what its `BoardID` fields hold

export enum BOARD_ID {
  MAIN = 0,
  MEMORIAL = 1,
  MAKEUP = 2,
}
