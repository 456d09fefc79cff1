import type { Rows } from './Rows.ts';

export const PassLevel: Rows<'PassLevel'> = [];
