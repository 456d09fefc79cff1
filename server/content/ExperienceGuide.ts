/*
 * Supplies the ExperienceGuide table as an empty list of rows.
 */
import type { Rows } from './Rows.ts';

export const ExperienceGuide: Rows<'ExperienceGuide'> = [];
