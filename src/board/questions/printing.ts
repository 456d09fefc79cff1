import { Logger } from '../../core/Logger.ts';
import type { BOARD_ID } from '../../net/schema/enums.ts';
import { type BoardData, boardFor } from '../BoardData.ts';
import { ROW_GRID_COUNT } from './geometry.ts';

// A board in the log, row by row.

function print(boardId: BOARD_ID, title: string, cell: (board: BoardData, index: number) => number | undefined): void {
  const board = boardFor(title, boardId);
  if (!board) return;
  const cells = board.gridsOnBoard.map(({ index }) => String(cell(board, index) ?? 0).padStart(4));
  const rows = cells.flatMap((_, i) => (i % ROW_GRID_COUNT ? [] : cells.slice(i, i + ROW_GRID_COUNT).join('')));
  new Logger('ThingManager').debug(`${title}\n${rows.join('\n')}`);
}

/** the kind in every cell */
export const printBoardByGrid = (boardId: BOARD_ID): void =>
  print(boardId, 'grid things', (board, index) => board.gridsOnBoard[index]?.thing?.id);
/** which cells are reserved */
export const printBoardLocked = (boardId: BOARD_ID): void =>
  print(boardId, 'grid locked', (board, index) => Number(board.gridsOnBoard[index]?.locked));
/** the things that stand on the board, in their cells */
export const printBoardByBoard = (boardId: BOARD_ID): void =>
  print(
    boardId,
    'board things',
    (board, index) => board.thingsOnBoard.find(({ gridIndex }) => gridIndex === index)?.id,
  );
