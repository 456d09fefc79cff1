import type { Rows } from './Rows.ts';

export const EstateUnit: Rows<'EstateUnit'> = [];
