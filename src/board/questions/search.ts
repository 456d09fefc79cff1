import { services } from '../../core/services.ts';
import { THING_STATUS } from '../../net/schema/configEnums.ts';
import type { BOARD_ID } from '../../net/schema/enums.ts';
import { toast } from '../../ui/tips/toast.ts';
import { type BoardData, boardFor } from '../BoardData.ts';
import type { GridData } from '../GridData.ts';
import type { Thing } from '../Thing.ts';
import { _gridNearCount, _gridPrior } from './geometry.ts';
import { isCD } from './targets.ts';

/** The cells around one, nearest first; only its neighbours when asked for. */
function cellsAround({ gridsOnBoard }: BoardData, cell: number, onlyNear = false): GridData[] {
  const order = _gridPrior[cell] ?? [];
  const wanted = onlyNear ? order.slice(0, _gridNearCount[cell]) : order;
  return wanted.filter((index) => index < gridsOnBoard.length).map((index) => gridsOnBoard[index]!);
}

const isFree = (grid: GridData) => grid.isFree;

/** The free cell with the lowest index, or -1. */
export function findEmptyGrid(boardId: BOARD_ID, silent = false): number {
  const board = boardFor('findEmptyGrid', boardId);
  if (!board) return -1;
  const free = board.gridsOnBoard.find(isFree);
  if (!free && !silent) toast('merge.chessboard_full_msg');
  return free?.index ?? -1;
}

/** The free cell nearest to another, or -1. */
export function findEmptyGridEx(boardId: BOARD_ID, start: number, onlyNear = false, showTip = true): number {
  const board = boardFor('findEmptyGridEx', boardId);
  if (!board) return -1;
  const free = cellsAround(board, start, onlyNear).find(isFree);
  if (!free && !onlyNear && showTip) toast('merge.chessboard_full_msg');
  return free?.index ?? -1;
}

/** The two free cells nearest to another; where only one is free, that one and the cell itself. */
export function findEmptyGridArray(boardId: BOARD_ID, start: number): number[] {
  const board = boardFor('findEmptyGridArray', boardId);
  if (!board) return [];
  const [first, second] = cellsAround(board, start).filter(isFree);
  return first ? [first.index, second?.index ?? start] : [];
}

function thingsAround(operation: string, boardId: BOARD_ID, cell: number, test: (thing: Thing) => boolean): Thing[] {
  const board = boardFor(operation, boardId);
  if (!board) return [];
  return cellsAround(board, cell, true).flatMap(({ thing }) => (thing && test(thing) ? thing : []));
}

/** Neighbours that cool down or speed others up. */
export const findNearThing = (boardId: BOARD_ID, cell: number): Thing[] =>
  thingsAround('findNearThing', boardId, cell, (thing) => thing.isNormal && (isCD(thing) || thing.isSpeedingUp));
export const findNearProdThing = (boardId: BOARD_ID, cell: number): Thing[] =>
  thingsAround('findNearProdThing', boardId, cell, (thing) => thing.isNormal && isCD(thing));
export const findNearAreaSpeed = (boardId: BOARD_ID, cell: number): Thing[] =>
  thingsAround('findNearAreaSpeed', boardId, cell, (thing) => thing.isSpeedingUp);

/** The things of a category that the player can use, on a board and in the bag. */
function thingsOf(operation: string, boardId: BOARD_ID, category: number): Thing[] {
  const board = boardFor(operation, boardId);
  if (!board) return [];
  return [...board.thingsOnBoard, ...services.dataManager.thingsInBag].filter(
    ({ attr, status }) => attr.category === category && status === THING_STATUS.THING_STATUS_NORMAL,
  );
}
export const findThingOnBoardCount = (boardId: BOARD_ID, category: number, level: number): number =>
  thingsOf('findThingOnBoardCount', boardId, category).filter(({ attr }) => attr.level === level).length;
export const findTopLevel = (boardId: BOARD_ID, category: number): number =>
  Math.max(0, ...thingsOf('findTopLevel', boardId, category).map(({ attr }) => attr.level));
