/*
 * Supplies the CommonNotice table as an empty list of rows.
 */
import type { Rows } from './Rows.ts';

export const CommonNotice: Rows<'CommonNotice'> = [];
