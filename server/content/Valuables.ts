import type { Rows } from './Rows.ts';

export const Valuables: Rows<'Valuables'> = [];
