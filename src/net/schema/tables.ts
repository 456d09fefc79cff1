import * as pb from './gen/config.ts';

/** The message that each table file holds, by the table's name. */
export const tableMessages = {
  I18N: pb.I18NConfigAry,
  Thing: pb.thingConfigAry,
  MergeFall: pb.mergefallConfigAry,
  Category: pb.categoryConfigAry,
  Bagexpand: pb.BagExpandConfigAry,
  Generalprod: pb.generalprodConfigAry,
  Passiveprod: pb.passiveprodConfigAry,
  Activeprod: pb.activeprodConfigAry,
  Order: pb.OrderConfigAry,
  Item: pb.itemConfigAry,
  Unlock: pb.unlockConfigAry,
  AvatarFrame: pb.AvatarFrameConfigAry,
  GiftPack: pb.GiftPackConfigAry,
  BuyCoin: pb.BuyCoinConfigAry,
  Starawardv2: pb.starawardConfigAry,
  LimitedSupply: pb.LimitedSupplyConfigAry,
  Valuables: pb.ValuablesConfigAry,
  ExperienceGuide: pb.ExperienceGuideConfigAry,
  PackPopLimit: pb.PackPopLimitConfigAry,
  ScenarioPopLimit: pb.ScenarioPopLimitConfigAry,
  PassOrder: pb.PassOrderConfigAry,
  PassLevel: pb.PassLevelConfigAry,
  AdvertCollectionLevel: pb.AdvertCollectionLevelConfigAry,
  ChapterGiftPack: pb.ChapterGiftPackConfigAry,
  JoinGameClubReward: pb.JoinGameClubRewardConfigAry,
  DailyGameClubReward: pb.DailyGameClubRewardConfigAry,
  Remote: pb.RemoteConfigAry,
  TagFall: pb.TagFallConfigAry,
  Announce: pb.AnnounceConfigAry,
  ScenarioPopCtrl: pb.ScenarioPopCtrlConfigAry,
  CommonNotice: pb.CommonNoticeConfigAry,
  GiftPackGear: pb.GiftPackGearConfigAry,
  GrowFundRewards: pb.GrowFundRewardsAry,
  WealCenterDispPos: pb.WealCenterDispPosConfigAry,
  WealPacksDispPos: pb.WealCenterDispPosConfigAry,
  Gallery: pb.GalleryConfigAry,
  Card: pb.CardConfigAry,
  CardGroup: pb.CardGroupConfigAry,
  CardWeightShow: pb.CardBoxInfoConfigAry,
  DressSuit: pb.DressSuitConfigAry,
  PetInfo: pb.PetInfoConfigAry,
  PetSkill: pb.PetSkillConfigAry,
  EstateUnit: pb.EstateUnitConfigAry,
  SkinCollectionReward: pb.SkinCollectionRewardConfigAry,
  TaskV2: pb.TaskV2ConfigAry,
  NewChapterReward: pb.NewChapterRewardConfigAry,
};

type RowOf<Fns> = Fns extends pb.MessageFns<{ Ary: (infer Row)[] }> ? Row : never;

/** The row of each table. */
export type Tables = { [Name in keyof typeof tableMessages]: RowOf<(typeof tableMessages)[Name]> };
export type Row<Name extends keyof Tables> = Tables[Name];
