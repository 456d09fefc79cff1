import type { Rows } from './Rows.ts';

export const WealCenterDispPos: Rows<'WealCenterDispPos'> = [];
