import { EVT } from '../core/EVT.ts';
import { services } from '../core/services.ts';
import { emits, isRefused, type ReplyHandlers } from '../net/NetworkAgent.ts';
import { CMD } from '../net/schema/CMD.ts';

const askForPass = () => services.networkManager.send(CMD.CMD_GET_PASS_INFO_REQ, {});

export const activityReplies: ReplyHandlers = {
  [CMD.CMD_ACT_BOARD_ROOM_READY_NOTIFY]({ RoomId }) {
    services.moduleManager.actBoardModule.onRoomReady(RoomId);
  },

  [CMD.CMD_GET_USER_BLIND_BOX_INFO_RSP](reply) {
    services.moduleManager.blindBoxModule.take(reply);
  },
  [CMD.CMD_ACT_TREASURE_REWARD_CONFIG_RSP](reply) {
    services.moduleManager.actTreasureModule.takeLadder(reply);
  },

  [CMD.CMD_GET_PASS_INFO_RSP](reply) {
    if (!isRefused(reply)) services.passportManager.updateData(reply);
  },
  [CMD.CMD_COMPLETE_PASS_ORDER_RSP](reply) {
    if (reply.Info) services.passportManager.updateData(reply.Info);
    services.dataManager.changePropertyItem(reply.CurProperty);
    services.eventMgr.emit(EVT.COMPLETE_PASS_ORDER_RSP, reply);
  },
  [CMD.CMD_CLAIM_PASS_REWARD_RSP](reply) {
    askForPass();
    services.eventMgr.emit(EVT.CLAIM_PASS_REWARD_RSP, reply);
  },
  [CMD.CMD_BUY_PASS_LEVEL_RSP](reply) {
    askForPass();
    services.dataManager.changePropertyItem(reply.CurProperty);
    services.eventMgr.emit(EVT.BUY_PASS_LEVEL_RSP, reply);
  },

  [CMD.CMD_BUY_ACT_MAKEUP_PASS_LEVEL_RSP](reply) {
    services.moduleManager.actMakeupBoardModule.loadSummary();
    emits(EVT.ACT_MAKE_UP_PASS_PORT_BUY_LEVEL_ACK)(reply);
  },
  [CMD.CMD_CLAIM_ACT_MAKEUP_PASS_REWARD_RSP](reply) {
    services.moduleManager.actMakeupBoardModule.loadSummary();
    emits(EVT.ACT_MAKE_UP_PASS_PORT_REWARD_GET)(reply);
  },
};
