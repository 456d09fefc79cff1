import type { Rows } from './Rows.ts';

export const AvatarFrame: Rows<'AvatarFrame'> = [];
