import { BOARD_ID, type THING_STATUS } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { Grid } from '../../src/net/schema/gen/gamesrv.ts';
import type { Account } from '../Account.ts';
import { memorialStart } from '../content/activities/memorial.ts';
import { Refusal } from '../Refusal.ts';
import type { Board } from './BoardState.ts';
import { emptyCell, isEmpty, place } from './cells.ts';
import { ready } from './products.ts';

export const emptyBoard = (cells: number): Board => ({
  cells: Array.from({ length: cells }, emptyCell),
  gifts: [],
  infinitePowerUntil: 0,
});

/** cells of an activity's board, one more than the main board has */
const ACTIVITY_CELLS = 63;
/** what stands on an activity's board at first: the kind in each cell, 0 for none */
const starts: { readonly [board: number]: Start } = {
  [BOARD_ID.MEMORIAL]: memorialStart,
};
type Start = readonly { kind: number; status: THING_STATUS }[];
export const startingBoard = (start: Start): Board => ({
  ...emptyBoard(ACTIVITY_CELLS),
  cells: start.map(({ kind, status }, i) => (kind ? ready(place(kind, status, i + 1)) : emptyCell())),
});
const firstVisit = (boardID: number): Board =>
  starts[boardID] ? startingBoard(starts[boardID]) : emptyBoard(ACTIVITY_CELLS);

/** The main board is there from the start, an activity's from its first visit. */
export function boardOf(account: Account, boardID: number): Board {
  if (!(boardID in BOARD_ID)) throw new Refusal(errcode.ERR_ACT_NOT_ONLINE);
  account.boards[boardID] ??= firstVisit(boardID);
  return account.boards[boardID];
}

/** Whether what stood there has gone by mail, since the board's event is over. */
export function isClosed({ makeup, memorial }: Account, boardID: number): boolean {
  const share = boardID === BOARD_ID.MAKEUP ? makeup : boardID === BOARD_ID.MEMORIAL ? memorial : null;
  return !!share?.areThingsSent;
}
/** A board on which something is to change. */
export function openBoardOf(account: Account, boardID: number): Board {
  if (isClosed(account, boardID)) throw new Refusal(errcode.ERR_ACT_NOT_ONLINE);
  return boardOf(account, boardID);
}

export function cellOf(board: Board, index: number): Grid {
  const cell = board.cells[index];
  if (!cell) throw new Refusal(errcode.ERR_OPTION_LOCATION_OUT_OF_RANGE);
  return cell;
}

export function filledCellOf(board: Board, index: number): Grid {
  const cell = cellOf(board, index);
  if (isEmpty(cell)) throw new Refusal(errcode.ERR_GRID_IS_EMPTY);
  return cell;
}

export function freeCellOf(board: Board, index: number): Grid {
  const cell = cellOf(board, index);
  if (!isEmpty(cell)) throw new Refusal(errcode.ERR_GRID_NOT_EMPTY);
  return cell;
}
