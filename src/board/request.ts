import { services } from '../core/services.ts';
import { isRefused } from '../net/NetworkAgent.ts';
import { CMD } from '../net/schema/CMD.ts';
import { BOARD_ID } from '../net/schema/enums.ts';
import type { DeepPartial, ReplyTo, Requests } from '../net/schema/messages.ts';
import { sendForTap } from '../ui/tips/tellWhenSlow.ts';
import { toast } from '../ui/tips/toast.ts';

/** Puts the server's board, bag and currencies in place of ours. */
export async function reloadBoard(boardId: BOARD_ID): Promise<void> {
  const { agent } = services.networkManager;
  if (boardId !== BOARD_ID.MAIN) agent._reloadActBoardInfo(boardId);
  await agent._reloadUserInfo();
}

/**
 * Asks the server to change a board, and gives its answer, which may be a refusal; null when none came. Then it may have
 * changed all the same, so the board is fetched.
 */
export async function ask<C extends keyof Requests>(
  boardId: BOARD_ID,
  command: C,
  body: DeepPartial<Requests[C]>,
): Promise<ReplyTo<C> | null> {
  const { networkManager } = services;
  if (!networkManager.isOpen()) {
    toast('common.bad_network_msg');
    return null;
  }
  const reply = await sendForTap(command, body);
  if (!reply) reloadBoard(boardId);
  // a price was taken from the wallet before
  else if (isRefused(reply)) networkManager.send(CMD.CMD_GET_CURRENT_PROPERTY_ITEM_REQ, {});
  return reply;
}

/** The same; null also when the server refused. */
export async function request<C extends keyof Requests>(
  ...asked: Parameters<typeof ask<C>>
): Promise<ReplyTo<C> | null> {
  const reply = await ask(...asked);
  return reply && !isRefused(reply) ? reply : null;
}
