import type { Tables } from '../../src/net/schema/tables.ts';
import { Announce } from './activities/Announce.ts';
import { GrowFundRewards } from './activities/GrowFundRewards.ts';
import { PassLevel } from './activities/PassLevel.ts';
import { PassOrder } from './activities/PassOrder.ts';
import { WealCenterDispPos } from './activities/WealCenterDispPos.ts';
import { Activeprod } from './board/Activeprod.ts';
import { Bagexpand } from './board/Bagexpand.ts';
import { Category } from './board/Category.ts';
import { Generalprod } from './board/Generalprod.ts';
import { Item } from './board/Item.ts';
import { MergeFall } from './board/MergeFall.ts';
import { Passiveprod } from './board/Passiveprod.ts';
import { TagFall } from './board/TagFall.ts';
import { Thing } from './board/Thing.ts';
import { Unlock } from './board/Unlock.ts';
import { Card } from './collections/Card.ts';
import { CardGroup } from './collections/CardGroup.ts';
import { CardWeightShow } from './collections/CardWeightShow.ts';
import { DressSuit } from './collections/DressSuit.ts';
import { Gallery } from './collections/Gallery.ts';
import { PetInfo } from './collections/PetInfo.ts';
import { PetSkill } from './collections/PetSkill.ts';
import { EstateUnit, NewChapterReward, SkinCollectionReward, TaskV2 } from './estate/estate.ts';
import { I18N } from './I18N.ts';
import { Order } from './orders/Order.ts';
import { Starawardv2 } from './orders/Starawardv2.ts';
import type { Rows } from './Rows.ts';
import { AvatarFrame } from './social/AvatarFrame.ts';
import { CommonNotice } from './social/CommonNotice.ts';
import { AdvertCollectionLevel } from './store/AdvertCollectionLevel.ts';
import { BuyCoin } from './store/BuyCoin.ts';
import { ChapterGiftPack } from './store/ChapterGiftPack.ts';
import { GiftPack } from './store/GiftPack.ts';
import { GiftPackGear } from './store/GiftPackGear.ts';
import { LimitedSupply } from './store/LimitedSupply.ts';
import { ScenarioPopCtrl } from './store/ScenarioPopCtrl.ts';
import { Valuables } from './store/Valuables.ts';
import { ExperienceGuide } from './story/ExperienceGuide.ts';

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
