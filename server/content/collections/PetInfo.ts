/*
 * Makes one row per skin of the single pet; epic skins carry the morning stretch, others an empty
 * skill list.
 */
import type { Rows } from '../Rows.ts';
import { morningStretch, petSkins, rankOf } from './pets.ts';

const DOG = 1;

export const PetInfo: Rows<'PetInfo'> = Object.entries(petSkins).map(([id, skin]) => ({
  SkinID: Number(id),
  PetID: DOG,
  Name: `pet.${id}`,
  Desc: `pet.${id}.text`,
  Rank: rankOf(skin),
  SkillList: skin.isEpic ? [morningStretch.id] : [],
}));
