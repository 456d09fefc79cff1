import type { Rows } from './Rows.ts';

export const I18N: Rows<'I18N'> = [];
