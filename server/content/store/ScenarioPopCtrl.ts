import { DialogType, SCENARIO } from '../../../src/net/schema/configEnums.ts';
import type { Rows } from '../Rows.ts';

const { LOGIN, LACK_POWER, LACK_GOLD, LACK_DIAMOND } = SCENARIO;
const { TOUCH_POWER, TOUCH_GOLD, TOUCH_DIAMOND, ENTER_MAKEUP, GO_MERGE, STAR_PASS } = SCENARIO;
const { DG_IceBreakGiftPack, DG_PowerGiftPack, DG_GoldGiftPack, DG_DiamondGiftPack, DG_Shop_Tips } = DialogType;
const { DG_Shop, DG_ChapterPack, DG_Daily_Special, DG_AdvertCollection, DG_Shelf_Special, DG_BlindBox } = DialogType;
const { DG_PowerAdvert, DG_VIP, DG_Seven_Gift, DG_Wishing_Bottle, DG_Passport, DG_Act_MakeUp_Passport } = DialogType;
const { DG_Rank, DG_Invite_Gift, DG_Free_Gift } = DialogType;

/** the block of tags that all players are in */
const TagValue = 30001;
/** What a scenario may open, of which one popup comes; several rows for one scenario take turns. */
const row = (Scenario: SCENARIO, ...Priority: DialogType[]) => ({ Scenario, TagValue, Times: 1, Priority });

/** It names only popups that exist: a feature adds its own, where it is what the player needs at that moment. */
export const ScenarioPopCtrl: Rows<'ScenarioPopCtrl'> = [
  row(LOGIN, DG_Seven_Gift, DG_IceBreakGiftPack, DG_ChapterPack, DG_Daily_Special, DG_Shelf_Special),
  row(LOGIN, DG_Seven_Gift, DG_Daily_Special, DG_ChapterPack, DG_IceBreakGiftPack, DG_Shelf_Special),
  row(LOGIN, DG_AdvertCollection, DG_Daily_Special, DG_ChapterPack),
  row(LOGIN, DG_Passport, DG_Shelf_Special),
  row(LOGIN, DG_Rank, DG_Invite_Gift, DG_Free_Gift, DG_ChapterPack),
  row(LOGIN, DG_BlindBox, DG_ChapterPack, DG_Daily_Special, DG_VIP),
  row(GO_MERGE, DG_Seven_Gift),
  row(LACK_POWER, DG_PowerAdvert),
  row(LACK_POWER, DG_PowerGiftPack, DG_PowerAdvert),
  row(LACK_POWER, DG_Wishing_Bottle, DG_PowerAdvert),
  row(LACK_GOLD, DG_GoldGiftPack, DG_Shop_Tips),
  row(LACK_DIAMOND, DG_DiamondGiftPack, DG_Shop_Tips),
  row(TOUCH_POWER, DG_PowerAdvert, DG_Shop),
  row(TOUCH_GOLD, DG_GoldGiftPack, DG_Shop),
  row(TOUCH_DIAMOND, DG_DiamondGiftPack, DG_Shop),
  row(ENTER_MAKEUP, DG_Act_MakeUp_Passport),
  row(STAR_PASS, DG_Passport),
];
