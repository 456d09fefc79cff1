/*
 * Builds the things of a board and of the bag from server cells, at first loading and when a board
 * is refreshed. Every filled cell goes through createThingByCS, which restores timers, contents
 * and product lists and then adds a board thing to its board. The cells of a board are used up by
 * the first reading. A refresh removes the old thing of a cell before building the new one, and a
 * flag on the thing manager keeps a second refresh from starting inside the first.
 */
import { EVT } from '../../core/EVT.ts';
import { Logger } from '../../core/Logger.ts';
import { services } from '../../core/services.ts';
import { SYNC_STATUS } from '../../net/SYNC_STATUS.ts';
import { ITEM_USAGE } from '../../net/schema/configEnums.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import type { Grid } from '../../net/schema/gen/gamesrv.ts';
import { type BoardData, boardFor } from '../BoardData.ts';
import { PROD_TYPE } from '../producer/PROD_TYPE.ts';
import { toSeconds } from '../producer/Producer.ts';
import { findItemAttr } from '../questions/kinds.ts';
import { record } from '../steps.ts';
import { THING_POS_TYPE } from '../THING_POS_TYPE.ts';
import { Thing } from '../Thing.ts';
import { initAreaSpeed } from './areaSpeed.ts';
import { createThing } from './creation.ts';
import { putThing } from './placing.ts';
import { resumeTimer } from './timers.ts';

// The server owns the boards and the bag; their things are built from its cells.

const logger = () => new Logger('ThingManager');

export function createBoardThings(boardId: BOARD_ID): void {
  logger().debug('create board things. boardID: ', boardId);
  const board = boardFor('createBoardThings', boardId);
  if (!board) return;
  // Things that already stand on the board are kept and only get their views; the loop below fills
  // the empty cells.
  for (const { thing } of board.gridsOnBoard) if (thing) services.thingManager.bindThingUI(thing);
  for (const [index, cell] of takeCells(board))
    if (!board.gridsOnBoard[index]?.thing) createThingByCS(boardId, index, cell);
}
/** Each is built once: what has left the board since then must not come back. */
function takeCells(board: BoardData): [index: number, Grid][] {
  // The pairs are copied out before the list is replaced, so a second call finds nothing to build.
  const cells = [...board.csGrids.entries()];
  board.csGrids = [];
  return cells;
}

/** The bag has no gaps: its things end with the first empty cell. */
export function createBagThings(boardId: BOARD_ID): void {
  const { userInfo, thingsInBag } = services.dataManager;
  // A bag that already has things is left alone, which keeps them from being built twice.
  const bag = thingsInBag.length ? [] : (userInfo?.Bag ?? []);
  for (const [index, cell] of bag.entries()) {
    if (!cell.Item?.Id) break;
    createThingByCS(boardId, index, cell, THING_POS_TYPE.BAG);
  }
  logger().debug('[create] things in bag: ', services.dataManager.thingsInBag.length);
}

/** One thing as the server has it, with what its time away brought. */
export function createThingByCS(boardId: BOARD_ID, index: number, cell: Grid, posType = THING_POS_TYPE.GRID): void {
  const item = cell.Item;
  if (!item?.Id) return;
  const isOnCell = posType === THING_POS_TYPE.GRID;
  logger().debug('init ', isOnCell ? '<Board>' : '<Bag>', 'thing index=', index, 'id=', item.Id);

  // A clock on the board with no seconds left is not built; its removal is recorded instead. One
  // in the bag is built all the same.
  if (isOnCell && item.AccSecLeft <= 0 && findItemAttr(item.Id)?.find(ITEM_USAGE.ITEM_USAGE_ACC_SINGLE)) {
    const spent = new Thing(item.Id, true);
    record(boardId, (step) => step.removeItem(index).fromTo(spent));
    return;
  }

  const thing = createThing(boardId, item.Id, index, posType, item.Status, item.UniqueID);
  if (!thing) return;
  thing.accSince = Number(item.AccSince);
  thing.accSecLeft = item.AccSecLeft;
  // The product lists are in place before enProducer sets the producer going below.
  thing.initProduceIDsByCS(cell.ProduceContent);
  thing.initFillSequenceByCS(cell);

  const start = toSeconds(Number(item.CdStart_1));
  // A bubble's timer always resumes, a silk bag's only if its opening had begun.
  if (thing.isBubble || (thing.attr.lock && start > 0)) resumeTimer(thing, start);
  const { prod } = thing;
  if (prod) {
    // Both types are started before either result is tested; joined by || in one expression, a
    // passive result would skip the active start.
    const passive = prod.isValid(PROD_TYPE.PASSIVE) && thing.enProducer(item.Content_1, start, PROD_TYPE.PASSIVE);
    const active =
      prod.isValid(PROD_TYPE.ACTIVE) && thing.enProducer(item.Content_2, Number(item.CdStart_2), PROD_TYPE.ACTIVE);
    if (isOnCell && (passive || active)) record(boardId, (step) => step.syncStatus(index).fromTo(thing));
  }

  services.eventMgr.emit(EVT.THING_CREATE, [thing, isOnCell ? thing.grid! : null]);
  // Comes last, as putThing accepts only a thing that its cell already holds.
  if (isOnCell) putThing(thing);
}

/** Builds a board anew after the server's cells were fetched. */
export function _forceRefreshBoard(boardId: BOARD_ID): void {
  const { eventMgr, gm, syncManager, thingManager } = services;
  if (thingManager._inBoardRefresh) return;
  const board = boardFor('_forceRefreshBoard', boardId);
  if (!board) return;
  thingManager._inBoardRefresh = true;
  gm.blockInput(true);
  // steps that follow from the new cells count again
  if (syncManager.awaitedBoard === boardId) syncManager.status = SYNC_STATUS.NORMAL;
  // An error is logged and goes no further, so the flag and the input block are lifted in any
  // case.
  try {
    // Emptied in place; putThing fills the same list again as the cells are built.
    board.thingsOnBoard.length = 0;
    refreshCells(board);
    forgetFailedSale(board);
    if (boardId === BOARD_ID.MAIN) refreshBag();
    eventMgr.emit(EVT.BOARD_REFRESH_COMPLETE, boardId);
  } catch (error) {
    logger().error('_forceRefreshBoard exception. e:', error);
  }
  thingManager._inBoardRefresh = false;
  gm.blockInput(false);
  // Waits until the new things stand on their cells, since the effect depends on what lies around.
  initAreaSpeed(boardId);
}

function refreshCells(board: BoardData): void {
  const { boardID, gridsOnBoard } = board;
  for (const [index, cell] of takeCells(board)) {
    const old = gridsOnBoard[index]?.thing;
    if (old) logger().debug('refresh grid ', index, '. destroy  thing:', old.id);
    // The old thing goes even if the server's cell is empty; createThingByCS then builds nothing
    // and the cell stays free.
    old?.mergeEnd();
    if (cell.Item?.Id) logger().debug('refresh grid ', index, '. create thing:', cell.Item);
    createThingByCS(boardID, index, cell);
  }
}

/** A sold thing that is still there can't be bought back. */
function forgetFailedSale({ boardID, gridsOnBoard }: BoardData): void {
  const { eventMgr, thingManager } = services;
  const sold = thingManager.tempThing;
  // Compared by unique id, because the refresh has built new objects and the sold one would never
  // be found by identity. With no sold thing the board ids differ and the function ends here.
  if (sold?.boardID !== boardID || !gridsOnBoard.some(({ thing }) => thing?.uniqueID === sold.uniqueID)) return;
  thingManager.tempThing = null;
  eventMgr.emit(EVT.ITEM_DESCRIPTION_REFRESH, [boardID, -2]);
}

function refreshBag(): void {
  const { dataManager, moduleManager, thingManager } = services;
  thingManager.thingOutBag.length = 0;
  moduleManager.bagModule.resize(dataManager.userInfo?.Bag.length ?? 0);
  // splice(0) empties the list while handing its things to the loop. createBagThings relies on
  // that, as it builds nothing into a filled bag.
  for (const thing of dataManager.thingsInBag.splice(0)) thing.endInBag();
  createBagThings(BOARD_ID.MAIN);
}

/** New things get higher unique ids than all that the server has. */
export function seedUniqueIds(): void {
  const { userInfo } = services.dataManager;
  const ids = [...(userInfo?.grid ?? []), ...(userInfo?.Bag ?? [])].map(({ Item }) => Item?.UniqueID ?? 0);
  // The 0 covers a player without any things, where Math.max would give -Infinity. Ids 4 and 9
  // with an empty cell between them count as 4, 0 and 9, which gives 9.
  services.thingManager.raiseUniqueId(Math.max(0, ...ids));
}
