/*
 * Defines one skill; its name and description are text keys.
 */
import { morningStretch } from './pets.ts';
import type { Rows } from './Rows.ts';

export const PetSkill: Rows<'PetSkill'> = [{ ID: morningStretch.id, Name: 'pet.skill', Desc: 'pet.skill.text' }];
