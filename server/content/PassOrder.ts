import type { Rows } from './Rows.ts';

export const PassOrder: Rows<'PassOrder'> = [];
