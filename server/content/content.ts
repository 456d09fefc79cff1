import type { Tables } from '../../src/net/schema/tables.ts';
import { Activeprod } from './Activeprod.ts';
import { AdvertCollectionLevel } from './AdvertCollectionLevel.ts';
import { Announce } from './Announce.ts';
import { AvatarFrame } from './AvatarFrame.ts';
import { Bagexpand } from './Bagexpand.ts';
import { BuyCoin } from './BuyCoin.ts';
import { Card } from './Card.ts';
import { CardGroup } from './CardGroup.ts';
import { CardWeightShow } from './CardWeightShow.ts';
import { Category } from './Category.ts';
import { ChapterGiftPack } from './ChapterGiftPack.ts';
import { CommonNotice } from './CommonNotice.ts';
import { DressSuit } from './DressSuit.ts';
import { ExperienceGuide } from './ExperienceGuide.ts';
import { EstateUnit, NewChapterReward, SkinCollectionReward, TaskV2 } from './estate.ts';
import { Gallery } from './Gallery.ts';
import { Generalprod } from './Generalprod.ts';
import { GiftPack } from './GiftPack.ts';
import { GiftPackGear } from './GiftPackGear.ts';
import { GrowFundRewards } from './GrowFundRewards.ts';
import { I18N } from './I18N.ts';
import { Item } from './Item.ts';
import { LimitedSupply } from './LimitedSupply.ts';
import { MergeFall } from './MergeFall.ts';
import { Order } from './Order.ts';
import { Passiveprod } from './Passiveprod.ts';
import { PassLevel } from './PassLevel.ts';
import { PassOrder } from './PassOrder.ts';
import { PetInfo } from './PetInfo.ts';
import { PetSkill } from './PetSkill.ts';
import type { Rows } from './Rows.ts';
import { ScenarioPopCtrl } from './ScenarioPopCtrl.ts';
import { Starawardv2 } from './Starawardv2.ts';
import { TagFall } from './TagFall.ts';
import { Thing } from './Thing.ts';
import { Unlock } from './Unlock.ts';
import { Valuables } from './Valuables.ts';
import { WealCenterDispPos } from './WealCenterDispPos.ts';

/** All that the game's configuration files say, by table. */
export const content: { [Name in keyof Tables]: Rows<Name> } = {
  I18N,
  Thing,
  MergeFall,
  Category,
  Bagexpand,
  Generalprod,
  Passiveprod,
  Activeprod,
  Order,
  Item,
  Unlock,
  AvatarFrame,
  GiftPack,
  BuyCoin,
  Starawardv2,
  LimitedSupply,
  Valuables,
  ExperienceGuide,
  PassOrder,
  PassLevel,
  AdvertCollectionLevel,
  ChapterGiftPack,
  TagFall,
  Announce,
  ScenarioPopCtrl,
  CommonNotice,
  GiftPackGear,
  GrowFundRewards,
  WealCenterDispPos,
  Gallery,
  Card,
  CardGroup,
  CardWeightShow,
  DressSuit,
  PetInfo,
  PetSkill,
  EstateUnit,
  SkinCollectionReward,
  TaskV2,
  NewChapterReward,
  // nothing needs a row in these
  DailyGameClubReward: [],
  JoinGameClubReward: [],
  PackPopLimit: [],
  Remote: [],
  ScenarioPopLimit: [],
  WealPacksDispPos: [],
};
