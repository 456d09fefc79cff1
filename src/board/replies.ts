import { EVT } from '../core/EVT.ts';
import { services } from '../core/services.ts';
import { isRefused, type ReplyHandlers } from '../net/NetworkAgent.ts';
import { CMD } from '../net/schema/CMD.ts';
import { BOARD_ID } from '../net/schema/enums.ts';

const mainBoard = () => services.dataManager.getBoardDataByID(BOARD_ID.MAIN);

export const boardReplies: ReplyHandlers = {
  [CMD.CMD_USE_GRID_THINGS_RSP]({ CurProperty }) {
    services.dataManager.changePropertyItem(CurProperty);
  },
  [CMD.CMD_UNLOCK_SILK_BAG_RSP]({ CurProperty }) {
    services.dataManager.changePropertyItem(CurProperty);
  },
  [CMD.CMD_SELL_ITEM_RSP]({ CurProperty }) {
    services.dataManager.changePropertyItem(CurProperty);
  },
  [CMD.CMD_BUYBACK_RSP]({ CurProperty }) {
    services.dataManager.changePropertyItem(CurProperty);
  },

  [CMD.CMD_GET_CACHED_THINGS_RSP](reply) {
    const board = mainBoard();
    if (!board || isRefused(reply) || reply.Things.join() === board.cacheThings.join()) return;
    board.cacheThings.splice(0, Infinity, ...reply.Things);
    services.eventMgr.emit(EVT.GIFT_UPDATE_NO_TWEEN); // a broken line brings them when the board is already there
  },
  // a push with AddProps changes nothing: the reward display adds those gifts
  [CMD.CMD_CACHED_THING_CHANGE_NOTIFY]({ AddProps, Added, CurrentCacheThings }) {
    const board = mainBoard();
    if (!board || AddProps.length) return;
    board.cacheThingDelta.push(...Added);
    if (CurrentCacheThings.length) board.cacheThings.splice(0, Infinity, ...CurrentCacheThings);
  },

  [CMD.CMD_GET_THING_MANUAL_RSP]({ ThingList }) {
    services.bookModule.setBookThing(ThingList);
  },
  [CMD.CMD_THING_MANUAL_UPDATE_NOTIFY]({ ThingList }) {
    services.bookModule.setBookThing(ThingList);
  },

  [CMD.CMD_GET_CURRENT_GRID_RSP](reply) {
    const board = mainBoard();
    const { userInfo } = services.dataManager;
    if (!board || !userInfo || isRefused(reply)) return;
    board.csGrids = reply.grid;
    userInfo.Bag = reply.Bag;
    services.eventMgr.emit(EVT.FORCE_REFRESH_BOARD, BOARD_ID.MAIN);
  },

  [CMD.CMD_PRD_FREE_RESTORE_STATUS_RSP]({ LeftTimes, Config }) {
    if (!Config) return;
    services.dataManager.pFRTimes = LeftTimes;
    services.dataManager.pFRStarLimit = Config.StarLimit;
    services.dataManager.pFRDiamondLimit = Config.DiamondLimit;
  },
};
