/*
 * The one skill there is, under the id that epic skins list.
 */
import type { Rows } from '../Rows.ts';
import { morningStretch } from './pets.ts';

export const PetSkill: Rows<'PetSkill'> = [{ ID: morningStretch.id, Name: 'pet.skill', Desc: 'pet.skill.text' }];
