import { EVT } from '../core/EVT.ts';
import { services } from '../core/services.ts';
import { CMD } from '../net/schema/CMD.ts';
import { BOARD_ID } from '../net/schema/enums.ts';

/**
 * Gets the currencies and the gift queue from the server, which may have paid or taken something without the client's
 * having heard of it. The state of what was claimed is best asked for after this: then nothing counts as claimed before
 * it is there.
 */
export function reloadPossessions(): void {
  const { eventMgr, networkManager } = services;
  networkManager.send(CMD.CMD_GET_CURRENT_PROPERTY_ITEM_REQ, {});
  networkManager.send(CMD.CMD_GET_CACHED_THINGS_REQ, {}); // the cards may not be there yet to ask
  eventMgr.emit(EVT.REFRESH_BOARD_CACHE_THINGS, BOARD_ID.MAIN);
}
