import { EVT } from '../../core/EVT.ts';
import { Module } from '../../core/Module.ts';
import { services } from '../../core/services.ts';
import { isRefused } from '../../net/NetworkAgent.ts';
import { CMD } from '../../net/schema/CMD.ts';
import type { GetMailRewardRsp } from '../../net/schema/gen/gamesrv.ts';
import { sendForTap } from '../../ui/tips/tellWhenSlow.ts';
import { reloadPossessions } from '../../wallet/reloadPossessions.ts';
import { type MailData, requestMails } from './MailData.ts';

/** Claims what mails bring. */
export class MailModule extends Module {
  private readonly claiming = new Set<string>();
  /** claims without an answer, which may have been paid */
  private readonly unanswered = new Set<string>();

  override init(): void {
    services.eventMgr.on(EVT.MAIL_GOT_REWARD, this.gotReward, this);
  }

  isClaiming({ id }: MailData): boolean {
    return this.claiming.has(id);
  }

  /** Ends with the answer, and tells whether the reward came. */
  async claim({ id, srvType }: MailData): Promise<boolean> {
    const isRepeated = this.unanswered.delete(id);
    this.claiming.add(id);
    const reply = await sendForTap(CMD.CMD_GET_MAIL_REWARD_REQ, { MailID: id, MailPublishType: srvType });
    this.claiming.delete(id);
    if (!reply) this.unanswered.add(id);
    const isPaid = !!reply && !isRefused(reply);
    if (!isPaid || isRepeated) {
      // the server knows what became of it; the list comes last, so that no mail counts as claimed before its gifts are here
      reloadPossessions();
      requestMails();
    }
    return isPaid;
  }

  private gotReward(reply: GetMailRewardRsp): void {
    if (isRefused(reply)) return;
    const mail = services.dataManager.mailList.flat().find(({ id }) => id === reply.MailID);
    if (mail?.got) return; // its gifts are here already
    if (mail) mail.got = true;
    services.eventMgr.emit(EVT.MAIL_LIST_REFRESH_UI);
    services.effectLayer?.playCommonRewardCS(reply);
  }
}
