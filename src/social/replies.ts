import { EVT } from '../core/EVT.ts';
import { PopupId } from '../core/PopupId.ts';
import { services } from '../core/services.ts';
import { emits, isRefused, type ReplyHandlers } from '../net/NetworkAgent.ts';
import { CMD } from '../net/schema/CMD.ts';
import { UniPropType } from '../net/schema/enums.ts';
import type { GetMailRewardRsp } from '../net/schema/gen/gamesrv.ts';
import { i18nKeys } from '../ui/i18n/i18nKeys.ts';
import { toast } from '../ui/tips/toast.ts';
import { mailReward } from './mail/MailData.ts';

export const socialReplies: ReplyHandlers = {
  [CMD.CMD_GET_MAIL_LIST_RSP](reply) {
    if (!isRefused(reply)) services.dataManager.gotMailList(reply.Mails);
  },
  [CMD.CMD_READ_MAIL_RSP](reply) {
    services.dataManager.gotMailDetail(reply);
  },
  [CMD.CMD_MAIL_NOTIFY]() {
    services.dataManager.gotMailNotify();
  },
  [CMD.CMD_GET_MAIL_REWARD_RSP]: _onGotMailRewardSucc,

  [CMD.CMD_GET_USER_INVITE_STATUS_V2_RSP]: emits(EVT.GET_USER_INVITE_STATUS_RSP),
  [CMD.CMD_GET_INVITE_REWARD_V2_RSP](reply) {
    emits(EVT.GET_INVITE_REWARD_RSP)(reply);
    emits(EVT.GET_USER_INVITE_STATUS_RSP)(reply);
  },
  // what it pays is shown whenever it comes, also to somebody who has left the popup
  [CMD.CMD_CLAIM_REDEEM_CODE_RSP](reply) {
    emits(EVT.CLAIM_REDEEM_CODE_RSP)(reply);
    if (isRefused(reply)) {
      if (services.popupManager?.isPopupExists(PopupId.REDEEM_CODE)) toast(i18nKeys.REDEEM_INVALID_CODE_MSG);
    } else services.effectLayer?.playCommonRewardStandard(reply);
  },
};

/** Brings the older forms of rewards and totals into the one that the mail screens show. */
function _onGotMailRewardSucc(reply: GetMailRewardRsp): void {
  for (const { ID, Num } of reply.Items) reply.RewardProps.push(mailReward(UniPropType.UniPropTypeThing, ID, Num));
  for (const { Type, Num } of reply.RewardProperty)
    reply.RewardProps.push(mailReward(UniPropType.UniPropTypeProperty, Type, Num));

  const isListed = (type: number) =>
    reply.CurrProps.some(({ Type, ID }) => Type === UniPropType.UniPropTypeProperty && ID === type);
  for (const { Type, Num } of reply.CurProperty)
    if (!isListed(Type)) reply.CurrProps.push(mailReward(UniPropType.UniPropTypeProperty, Type, Num));

  services.eventMgr.emit(EVT.MAIL_GOT_REWARD, reply);
}
