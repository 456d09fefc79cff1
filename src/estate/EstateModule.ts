import { Logger } from '../core/Logger.ts';
import { Singleton } from '../core/Singleton.ts';
import { services } from '../core/services.ts';
import { CMD } from '../net/schema/CMD.ts';
import type { DeepPartial, ReplyTo, Requests } from '../net/schema/messages.ts';
import { sendForTap } from '../ui/tips/tellWhenSlow.ts';

/**
 * Sends the estate's requests, each until there is a reply, or null after a long while. The server may have done it
 * already when a reply is lost; it answers a repeated request without doing it again.
 */
export class EstateModule extends Singleton<EstateModule>() {
  private readonly logger = new Logger('EstateModule');
  /** the last skin to be worn; the next one waits for it, or a repeated request could undo a later one */
  private wearing: Promise<unknown> = Promise.resolve();

  async sendDoTaskReq(TaskId: string) {
    const command = CMD.CMD_DO_ESTATE_TASK_REQ;
    return (await services.networkManager.sendAsync(command, { TaskId })) ?? this.ask(command, { TaskId });
  }
  sendUpdateUnitSkinReq(UnitId: string, SkinId: number, StageId: number) {
    return this.ask(CMD.CMD_UPDATE_ESTATE_SKIN_REQ, { UnitId, SkinId, StageId });
  }
  sendSetEstateSkinReq(SkinId: number, UnitId: string) {
    const reply = this.wearing.then(() => this.ask(CMD.CMD_SET_ESTATE_SKIN_REQ, { SkinId, UnitId }));
    this.wearing = reply;
    return reply;
  }
  sendGetNewChapterRewardReq(StageId: number, ChapterId: number) {
    return sendForTap(CMD.CMD_GET_NEW_CHAPTER_REWARD_REQ, { StageId, ChapterId });
  }
  sendGetSkinCollectionRewardReq(UnitId: string) {
    return sendForTap(CMD.CMD_GET_SKIN_COLLECTION_REWARD_REQ, { UnitId });
  }

  private async ask<C extends keyof Requests>(
    requestCMD: C,
    requestBody: DeepPartial<Requests[C]>,
  ): Promise<ReplyTo<C> | null> {
    this.logger.debug('send', requestBody);
    const [isAnswered, reply] = await services.networkManager.sendReceive({
      requestCMD,
      requestBody,
      responseChecker: () => true,
      retryTimes: 30,
      totalTimeoutSec: 120,
    });
    return isAnswered ? reply : null;
  }
}
