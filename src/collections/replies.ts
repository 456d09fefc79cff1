import { services } from '../core/services.ts';
import type { ReplyHandlers } from '../net/NetworkAgent.ts';
import { CMD } from '../net/schema/CMD.ts';

export const collectionReplies: ReplyHandlers = {
  [CMD.CMD_PET_INFO_RSP](reply) {
    services.petModule?.take(reply);
  },
};
