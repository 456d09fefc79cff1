import { EVT } from '../core/EVT.ts';
import { emits, type ReplyHandlers } from '../net/NetworkAgent.ts';
import { CMD } from '../net/schema/CMD.ts';

export const estateReplies: ReplyHandlers = {
  [CMD.CMD_UPDATE_ESTATE_SKIN_RSP]: emits(EVT.ESTATE_UPDATE_SKIN_RSP),
  [CMD.CMD_GET_CHAPTER_REWARD_RSP]: emits(EVT.ESTATE_GET_CHAPTER_REWARD_RSP),
  [CMD.CMD_SET_ESTATE_SKIN_RSP]: emits(EVT.ESTATE_SET_ESTATE_SKIN_RSP),
};
