import { EVT } from '../core/EVT.ts';
import { PopupId } from '../core/PopupId.ts';
import { services } from '../core/services.ts';
import { MailMessageType, UniPropType } from '../net/schema/enums.ts';
import type { MailInfo, ReadMailRsp } from '../net/schema/gen/gamesrv.ts';
import { MailData, MailDetail, mailReward } from '../social/MailData.ts';

export function gotMailList(mails: readonly MailInfo[]): void {
  const { dataManager, eventMgr } = services;
  const ofType = (type: MailMessageType) =>
    mails.filter(({ MailMessageType }) => MailMessageType === type).map((mail) => new MailData(mail));
  dataManager.mailList = [ofType(MailMessageType.ANNOUNCEMENT), ofType(MailMessageType.PRIVATE_MAIL)];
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
  popupManager?.open(PopupId.MAIL_CONTENT);
  eventMgr.emit(EVT.MAIL_DOT_STATE);
}

export function gotMailNotify(): void {
  services.dataManager.hasNewMail = true;
  services.eventMgr.emit(EVT.MAIL_LIST_UPDATE, true);
}

export function checkHasNewMail(): void {
  const { dataManager } = services;
  dataManager.hasNewMail = dataManager.mailList.flat().some(({ read }) => !read);
}
