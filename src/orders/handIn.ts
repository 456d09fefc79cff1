import { boardFor } from '../board/BoardData.ts';
import { reloadBoard } from '../board/request.ts';
import { services } from '../core/services.ts';
import type { BOARD_ID } from '../net/schema/enums.ts';

/**
 * Has the server take the things on some cells; null when it didn't. Until it answers nobody moves, merges, uses or sells
 * them. Then those very things go, or the server's board and currencies come in place of ours.
 */
export async function handIn<Reply>(
  boardId: BOARD_ID,
  cells: readonly number[],
  send: () => Promise<Reply | null>,
): Promise<Reply | null> {
  const { dataManager, thingManager } = services;
  const grids = boardFor('handIn', boardId)?.gridsOnBoard;
  const things = cells.map((cell) => grids?.[cell]?.thing);
  if (things.some((thing) => !thing || thing.isUsing || thing === dataManager.movingThing)) return null;
  for (const thing of things) thing!.isUsing = true;
  const reply = await send();
  const left = things.filter((thing) => thing!.isOnBoard);
  if (reply) thingManager.destroyThingList(boardId, { order: left.map((thing) => thing!.gridIndex) });
  else for (const thing of left) thing!.isUsing = false;
  // a board that was fetched meanwhile may still hold what the server took after that
  if (!reply || left.length < things.length) reloadBoard(boardId);
  return reply;
}
