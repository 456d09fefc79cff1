import { services } from '../core/services.ts';
import type { ReplyHandlers } from './NetworkAgent.ts';
import { CMD } from './schema/CMD.ts';

export const netReplies: ReplyHandlers = {
  [CMD.CMD_NEW_SYNC_GRID_RSP](reply) {
    const { dataManager, networkManager, syncManager } = services;
    if (reply.Nonce !== syncManager.lastPassiveProduceNonce) return; // older totals than the last tap's
    networkManager.logger.info('update user property by new sync rsp:', reply);
    dataManager.changePropertyByUniProps(reply.CurrProps);
  },
  [CMD.CMD_OTHER_DEVICE_LOGIN]() {
    services.networkManager.kicked = true;
    services.networkManager.agent.reloginTip();
  },
};
