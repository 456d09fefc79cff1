import { THING_STATUS } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { OrderDuty } from '../../src/net/schema/gen/gamesrv.ts';
import type { Board } from '../board/BoardState.ts';
import { filledCellOf } from '../board/boards.ts';
import { clear } from '../board/cells.ts';
import { Refusal } from '../Refusal.ts';

/** Takes what an order asks for off the named cells, which must hold exactly that. Every kind of order uses it. */
export function handIn(board: Board, cells: number[], duties: Partial<OrderDuty>[]) {
  const given = cells.map((index) => filledCellOf(board, index));
  const counts = new Map<number, number>();
  for (const { Item } of new Set(given)) {
    if (Item!.Status !== THING_STATUS.NORMAL) throw new Refusal(errcode.ERR_GRID_THING_STATUS_INVALID);
    counts.set(Item!.Id, (counts.get(Item!.Id) ?? 0) + 1);
  }
  const wanted = duties.reduce((sum, { Count = 0 }) => sum + Count, 0);
  if (given.length !== wanted || duties.some(({ Thing, Count }) => counts.get(Thing!) !== Count))
    throw new Refusal(errcode.ERR_ORDER_THING_NOT_FOUND);
  for (const cell of given) clear(cell);
}
