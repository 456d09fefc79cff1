/*
 * Supplies the PetInfo table as an empty list of rows.
 */
import type { Rows } from './Rows.ts';

export const PetInfo: Rows<'PetInfo'> = [];
