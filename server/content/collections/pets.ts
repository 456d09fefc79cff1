/*
 * Describes the skins of the pet and the packs that sell two of them. The numbers in the enum tie
 * it together: they key the skin table, go into rewards as the ID, and name the texts. The skin
 * table feeds both the text list and the rank, while the packs hand out skins as rewards and are
 * turned into shelf goods in the order they are listed.
 */
import { GiftPackCategory, PetRank } from '../../../src/net/schema/configEnums.ts';
import { ShopShelfType, UniPropType } from '../../../src/net/schema/enums.ts';
import type { UniProp } from '../../../src/net/schema/gen/gamesrv.ts';
import type { Good } from '../../shelves/Shop.ts';
import type { Text } from '../board/chains.ts';
import { opensAt } from '../opensAt.ts';
import { type Pack, packsInSteps } from '../store/packFormat.ts';

/** What Fluffy can wear. The numbers are those of his pictures. */
export enum PetSkin {
  /**
   * The members below count on from here, so King is 1005. A skin put in between would shift the
   * numbers after it, and with them pictures, text keys and rewards; new ones belong at the end.
   */
  Plain = 1000,
  Scarf,
  Daisy,
  Wizard,
  Postboy,
  King,
}
/** One of them as a reward. */
export const petSkin = (ID: PetSkin): Partial<UniProp> => ({ Type: UniPropType.UniPropTypePetSkin, ID, Num: 1 });

interface Skin {
  name: Text;
  text: Text;
  /**
   * Either true or left out; a skin without it ranks as normal.
   */
  isEpic?: true;
}
/**
 * The Record type demands an entry for each member of the enum, so a new skin without texts does
 * not compile.
 */
export const petSkins: Record<PetSkin, Skin> = {
  [PetSkin.Plain]: {
    name: ['球球', 'Fluffy'],
    text: [
      '守了庄园一百个晚上。他说自己一次都没睡着。',
      'He kept watch for a hundred nights, and says that he never once nodded off.',
    ],
  },
  [PetSkin.Scarf]: {
    name: ['波点小方巾', 'Polka Dots'],
    text: ['野餐专用。接饼干屑的时候，一粒也不浪费。', 'For picnics. Not one crumb gets past it.'],
  },
  [PetSkin.Daisy]: {
    name: ['小花球球', 'Blossom'],
    text: [
      '花是自己落上去的。他一整天都没敢动。',
      'The flower landed there by itself. He sat still all day to keep it.',
    ],
  },
  [PetSkin.Wizard]: {
    name: ['见习魔法师', "Wizard's Apprentice"],
    text: ['会变的魔法只有一个：把骨头变没。', 'He knows one spell so far. It makes biscuits disappear.'],
    isEpic: true,
  },
  [PetSkin.Postboy]: {
    name: ['小小邮差', 'Paper Boy'],
    text: ['报纸准时送到，就是角上有点湿。', 'Always on time, if a little damp at one corner.'],
  },
  [PetSkin.King]: {
    name: ['庄园国王', 'King of the Garden'],
    text: ['第一道圣旨：午睡时间延长两个小时。', 'His first decree: naps are two hours longer from today.'],
    isEpic: true,
  },
};

/** what epic skins can do */
export const morningStretch = {
  id: 1,
  power: 5,
  name: ['早安伸懒腰', 'Morning Stretch'] as Text,
  text: ['每天第一次登录时，带来5点体力。', '+5 energy with your first login of the day'] as Text,
};

/**
 * Wizard, for example, gives pet.1003 and pet.1003.text. The two skill keys cannot clash with
 * these, since skin keys have a number after the dot.
 */
export const petTexts: Record<string, Text> = {
  ...Object.fromEntries(
    Object.entries(petSkins).flatMap(([id, { name, text }]) => [
      [`pet.${id}`, name],
      [`pet.${id}.text`, text],
    ]),
  ),
  'pet.skill': morningStretch.name,
  'pet.skill.text': morningStretch.text,
};
export const rankOf = ({ isEpic }: Skin): PetRank => (isEpic ? PetRank.PetRankEpic : PetRank.PetRankNormal);

/** One after the other: the next comes when the one before it is sold. */
export const petPacks: readonly Pack[] = [
  {
    id: 5101,
    category: GiftPackCategory.NormalGiftPack,
    name: ['魔法师萌宠礼包', "Wizard's Pet Pack"],
    price: 12,
    diamond: 800,
    power: 200,
    things: { 911: 1 },
    props: [petSkin(PetSkin.Wizard)],
  },
  {
    id: 5102,
    category: GiftPackCategory.NormalGiftPack,
    name: ['国王萌宠礼包', 'Royal Pet Pack'],
    price: 18,
    diamond: 1200,
    power: 300,
    things: { 911: 2 },
    props: [petSkin(PetSkin.King)],
  },
];
export const petGoods: readonly Good[] = packsInSteps(ShopShelfType.ShopShelfTypePetSkin, petPacks, {
  isOnce: true,
  leaves: true,
  stars: opensAt.petPack,
});
