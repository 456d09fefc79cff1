import type { Rows } from './Rows.ts';

export const PetSkill: Rows<'PetSkill'> = [];
