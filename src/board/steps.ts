import { services } from '../core/services.ts';
import type { Step } from '../net/Step.ts';
import type { BOARD_ID } from '../net/schema/enums.ts';
import type { Thing } from './Thing.ts';

/** Tells the server of one change of a board. */
export function record(boardId: BOARD_ID, describe: (step: Step) => void): void {
  describe(services.syncManager.getStepBody());
  services.syncManager.send(boardId);
}

/** Tells the server how a thing stands now. */
export const recordStatus = (thing: Thing): void =>
  record(thing.boardID, (step) => step.syncStatus(thing.gridIndex).to(thing));
