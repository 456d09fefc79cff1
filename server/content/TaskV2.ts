import type { Rows } from './Rows.ts';

export const TaskV2: Rows<'TaskV2'> = [];
