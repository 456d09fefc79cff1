import type { Rows } from './Rows.ts';

export const Starawardv2: Rows<'Starawardv2'> = [];
