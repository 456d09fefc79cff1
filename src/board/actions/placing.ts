import { services } from '../../core/services.ts';
import { boardFor } from '../BoardData.ts';
import type { Thing } from '../Thing.ts';

/** Adds a thing that stands on its cell to its board's things. */
export function putThing(thing: Thing): void {
  const board = boardFor('putThing', thing.boardID);
  if (!board) return;
  if (board.gridsOnBoard[thing.gridIndex]?.thing !== thing)
    services.dataManager.logger.error('thing not match!', thing.id, thing.gridIndex);
  else if (!board.thingsOnBoard.includes(thing)) board.thingsOnBoard.push(thing);
}

/** Takes the thing of a cell off its board's things. */
export function pickThing({ boardID, gridIndex }: Thing): void {
  const board = boardFor('pickThing', boardID);
  const at = board?.thingsOnBoard.findIndex((other) => other.gridIndex === gridIndex) ?? -1;
  if (!board || at < 0) return;
  board.thingsOnBoard.splice(at, 1);
  services.guideManager?._setFinger();
  services.guideManager?.reSetMerge();
}
