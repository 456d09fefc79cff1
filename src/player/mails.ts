import { EVT } from '../core/EVT.ts';
import { PopupId } from '../core/PopupId.ts';
import { services } from '../core/services.ts';
import { MailMessageType, UniPropType } from '../net/schema/enums.ts';
import type { MailInfo, ReadMailRsp } from '../net/schema/gen/gamesrv.ts';
import { MailData, MailDetail, mailReward, requestMails } from '../social/mail/MailData.ts';

export function gotMailList(mails: readonly MailInfo[]): void {
  const { dataManager, eventMgr } = services;
  const ofType = (type: MailMessageType) =>
    mails.filter(({ MailMessageType }) => MailMessageType === type).map((mail) => new MailData(mail));
  dataManager.mailList = [ofType(MailMessageType.ANNOUNCEMENT), ofType(MailMessageType.PRIVATE_MAIL)];
  const { selMail } = dataManager;
  const selected = dataManager.mailList.flat().find(({ id }) => id === selMail?.id);
  if (selected) dataManager.selMail = Object.assign(selected, { detail: selMail!.detail }); // it may be open
  const unread = mails.some(({ Read }) => !Read);
  dataManager.hasNewMail = unread;
  eventMgr.emit(EVT.MAIL_LIST_UPDATE, unread);
}

export function gotMailDetail(reply: ReadMailRsp): void {
  const { dataManager, eventMgr, popupManager } = services;
  const mail = dataManager.mailList[reply.MailMessageType]?.find(({ id }) => id === reply.MailID);
  if (!mail) return;
  mail.read = true;
  mail.detail ??= new MailDetail();
  mail.detail.content = reply.Content;
  mail.detail.props = [
    ...reply.Props,
    ...reply.Property.map(({ Type, Num }) => mailReward(UniPropType.UniPropTypeProperty, Type, Num)),
    ...reply.Items.map(({ ID, Num }) => mailReward(UniPropType.UniPropTypeThing, ID, Num)),
  ];
  // over a slow line the player has tapped another one meanwhile, or gone on to something else
  const isAwaited = mail === dataManager.selMail && popupManager?.top?.id === PopupId.MAIL;
  if (isAwaited) popupManager.open(PopupId.MAIL_CONTENT);
  eventMgr.emit(EVT.MAIL_DOT_STATE);
}

export function gotMailNotify(): void {
  const { dataManager, eventMgr, popupManager } = services;
  dataManager.hasNewMail = true;
  eventMgr.emit(EVT.MAIL_LIST_UPDATE, true);
  if (popupManager?.isPopupExists(PopupId.MAIL)) requestMails();
}

export function checkHasNewMail(): void {
  const { dataManager } = services;
  dataManager.hasNewMail = dataManager.mailList.flat().some(({ read }) => !read);
}
