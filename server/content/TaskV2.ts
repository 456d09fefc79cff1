/*
 * Defines one task; its unit must match EstateUnit's UnitId, fountain.
 */
import type { Rows } from './Rows.ts';

export const TaskV2: Rows<'TaskV2'> = [
  { TaskId: '1', UnlockStageId: 1, TaskUnlock: [{ UnlockUnitId: 'fountain', UnlockSkinId: 1, UnlockSkinLevel: 1 }] },
];
