import { Logger } from '../core/Logger.ts';
import { Singleton } from '../core/Singleton.ts';
import { services } from '../core/services.ts';
import { CMD } from '../net/schema/CMD.ts';
import type { DoEstateTaskRsp } from '../net/schema/gen/gamesrv.ts';
import type { DeepPartial, ReplyTo, Requests } from '../net/schema/messages.ts';

/** Sends the estate's requests. Each resolves with its own reply, or null when none came. */
export class EstateModule extends Singleton<EstateModule>() {
  private readonly logger = new Logger('EstateModule');

  /** Asks until there is a reply, since the server may have built the task already; it pays it once. */
  async sendDoTaskReq(TaskId: string): Promise<DoEstateTaskRsp | null> {
    this.logger.debug('send', TaskId);
    const [isAnswered, reply] = await services.networkManager.sendReceive({
      requestCMD: CMD.CMD_DO_ESTATE_TASK_REQ,
      requestBody: { TaskId },
      responseChecker: () => true,
      retryTimes: 30,
      totalTimeoutSec: 120,
    });
    return isAnswered ? reply : null;
  }
  sendUpdateUnitSkinReq(UnitId: string, SkinId: number, StageId: number) {
    return this.send(CMD.CMD_UPDATE_ESTATE_SKIN_REQ, { UnitId, SkinId, StageId });
  }
  sendSetEstateSkinReq(SkinId: number, UnitId: string) {
    return this.send(CMD.CMD_SET_ESTATE_SKIN_REQ, { SkinId, UnitId });
  }

  private send<C extends keyof Requests>(command: C, request: DeepPartial<Requests[C]>): Promise<ReplyTo<C> | null> {
    this.logger.debug('send', request);
    return services.networkManager.sendAsync(command, request);
  }
}
