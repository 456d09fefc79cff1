import { EVT } from '../core/EVT.ts';
import { services } from '../core/services.ts';
import { emits, type ReplyHandlers } from '../net/NetworkAgent.ts';
import { CMD } from '../net/schema/CMD.ts';
import { takeRegionRewardInfo, takeUnitSkinRewardInfo } from './requests.ts';

export const estateReplies: ReplyHandlers = {
  [CMD.CMD_CHECK_NEW_CHAPTER_REWARD_STATUS_RSP](reply) {
    takeRegionRewardInfo(services.estateManager.id2StageInfoMapping, reply);
  },
  [CMD.CMD_CHECK_SKIN_COLLECTION_REWARD_STATUS_RSP](reply) {
    takeUnitSkinRewardInfo(services.estateManager.id2StageInfoMapping, reply);
  },
  [CMD.CMD_UPDATE_ESTATE_SKIN_RSP]: emits(EVT.ESTATE_UPDATE_SKIN_RSP),
  [CMD.CMD_GET_CHAPTER_REWARD_RSP]: emits(EVT.ESTATE_GET_CHAPTER_REWARD_RSP),
  [CMD.CMD_SET_ESTATE_SKIN_RSP]: emits(EVT.ESTATE_SET_ESTATE_SKIN_RSP),
};
