import { services } from '../core/services.ts';
import { isRefused } from '../net/NetworkAgent.ts';
import { BOARD_ID } from '../net/schema/enums.ts';
import type { DeepPartial, ReplyTo, Requests } from '../net/schema/messages.ts';
import { toast } from '../ui/toast.ts';

/** Puts the server's board, bag and currencies in place of ours. */
export async function reloadBoard(boardId: BOARD_ID): Promise<void> {
  const { agent } = services.networkManager;
  if (boardId !== BOARD_ID.MAIN) agent._reloadActBoardInfo(boardId);
  await agent._reloadUserInfo();
}

/** Asks the server to change a board; null when it didn't. If no answer comes it may have, so the board is fetched. */
export async function request<C extends keyof Requests>(
  boardId: BOARD_ID,
  command: C,
  body: DeepPartial<Requests[C]>,
): Promise<ReplyTo<C> | null> {
  if (!services.networkManager.isOpen()) {
    toast('common.bad_network_msg');
    return null;
  }
  const reply = await services.networkManager.sendAsync(command, body);
  if (!reply) reloadBoard(boardId);
  return reply && !isRefused(reply) ? reply : null;
}
