import { CMD } from './CMD.ts';

/**
 * Requests that change a board beside its steps. Later steps rest on them, so one whose answer was lost goes again over
 * the next line, with the number that it had. By that the server knows it, and gives its first answer.
 */
export const BOARD_CHANGES: ReadonlySet<CMD> = new Set([
  CMD.CMD_SELL_ITEM_REQ,
  CMD.CMD_BUYBACK_REQ,
  CMD.CMD_USE_GRID_THINGS_REQ,
  CMD.CMD_UNLOCK_SILK_BAG_REQ,
  CMD.CMD_USE_CACHED_THING_TO_GRID_REQ,
  CMD.CMD_EXTEND_BAG_REQ,
]);
