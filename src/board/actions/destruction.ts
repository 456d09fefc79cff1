import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { BOARD_ID, type PropertyType } from '../../net/schema/enums.ts';
import { boardFor } from '../BoardData.ts';
import { THING_POS_TYPE } from '../THING_POS_TYPE.ts';
import type { Thing } from '../Thing.ts';
import { forgetItem, initAreaSpeed } from './areaSpeed.ts';
import { pickThing } from './placing.ts';

/** Takes a thing off its board: nothing of it counts or runs on. `leave` tells its view. */
export function takeOff(thing: Thing, leave: (thing: Thing) => void): void {
  const { grid } = thing;
  if (thing.linkItem) thing.accSince = 0;
  forgetItem(thing);
  const { dataManager } = services;
  pickThing(thing);
  if (dataManager.movingThing === thing) dataManager.movingThing = null;
  thing.final();
  if (thing.isOnBoard && (!grid?.thing || grid.thing === thing)) grid?.clear();
  thing.pos_type = THING_POS_TYPE.NONE;
  thing.selected = false;
  leave(thing);
  thing.ctrl = null;
}

/**
 * Destroys a thing, or the one on a cell. With a target (null for a score) its view hears of THING_COLLECT instead, lets
 * what the thing held fly there and ends by itself.
 */
export function destroyThing(boardId: BOARD_ID, target: number | Thing, collectTarget?: PropertyType | null): void {
  const board = boardFor('destroyThing', boardId);
  if (!board) return;
  const { eventMgr } = services;
  if (typeof target !== 'number') takeOff(target, ({ ctrl }) => ctrl?.endThing());
  else {
    const thing = board.gridsOnBoard[target]?.thing;
    if (thing) {
      refreshDes(thing);
      takeOff(thing, ({ ctrl }) => {
        if (collectTarget === undefined) ctrl?.endThing();
        else eventMgr.emit(EVT.THING_COLLECT, [boardId, target, collectTarget]);
      });
      eventMgr.emit(EVT.GRID_FRESH_EMPTY, [boardId, target]);
    }
  }
  onBoardThingsChanged(boardId);
}

export function destroyThingAry(boardId: BOARD_ID, cells: readonly number[]): void {
  for (const cell of cells) destroyThing(boardId, cell);
  initAreaSpeed(boardId);
}
/** What submitted orders consume: a group of cells for each place on the bar. */
export function destroyThingList(boardId: BOARD_ID, groups: { readonly [place: string]: readonly number[] }): void {
  destroyThingAry(boardId, Object.values(groups).flat());
}

/** Takes everything off a board that the player has left. */
export function clearBoard(boardId: BOARD_ID): void {
  const board = services.dataManager.getBoardDataByID(boardId);
  if (!board) return;
  for (const { thing } of board.gridsOnBoard) if (thing) destroyThing(boardId, thing);
  board.thingsOnBoard.length = 0;
}

/** The info bar goes back to its hint when the thing it describes leaves. */
export function refreshDes({ selected, boardID }: Thing): void {
  if (selected) services.eventMgr.emit(EVT.ITEM_DESCRIPTION_REFRESH, [boardID, -2]);
}

export function onBoardThingsChanged(boardId: BOARD_ID): void {
  if (boardId !== BOARD_ID.MAIN) return;
  const { actTreasureModule } = services.moduleManager;
  if (actTreasureModule.isOnline) actTreasureModule.updateTaskOrderStatus();
  services.eventMgr.emit(EVT.MAIN_BOARD_THINGS_CHANGED);
}
