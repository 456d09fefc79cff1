import { services } from '../../core/services.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { MailPublishType, type UniPropType } from '../../net/schema/enums.ts';
import { type MailInfo, UniProp } from '../../net/schema/gen/gamesrv.ts';

/** One thing or currency that a mail brings. */
export const mailReward = (Type: UniPropType, ID: number, Num: number): UniProp =>
  UniProp.fromPartial({ Type, ID, Num });

/** What a mail says and brings, once it was opened. */
export class MailDetail {
  content = '';
  props: UniProp[] = [];
}

export class MailData {
  id = '';
  title = '';
  /** the days until it expires */
  date: number | null = null;
  read = false;
  /** it brings something */
  item = false;
  /** what it brings was claimed */
  got = false;
  detail: MailDetail | null = null;
  srvType = MailPublishType.BROADCAST;

  constructor(mail?: MailInfo) {
    if (!mail) return;
    this.id = mail.MailID;
    this.title = mail.Title;
    this.date = mail.Expire;
    this.read = mail.Read;
    this.srvType = mail.MailPublishType;
    this.item = mail.Props.length > 0;
    this.got = mail.received;
  }
}

/** Asks for the mails that the mailbox shows. */
export const requestMails = () => services.networkManager.send(CMD.CMD_GET_MAIL_LIST_REQ, { limit: 50, offset: 0 });
