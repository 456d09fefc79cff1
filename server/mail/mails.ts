import { MailMessageType, MailPublishType } from '../../src/net/schema/enums.ts';
import type { UniProp } from '../../src/net/schema/gen/gamesrv.ts';
import type { Account } from '../Account.ts';
import { DAY } from '../days.ts';
import type { Claim } from '../wallet/claimOnce.ts';

const KEPT = 50;
const DAYS_KEPT = 30;

export interface Mail extends Claim {
  id: string;
  /** keys of the table `I18N` */
  title: string;
  content: string;
  props: Partial<UniProp>[];
  kind: MailMessageType;
  publishedTo: MailPublishType;
  /** milliseconds since 1970 */
  sentAt: number;
  read: boolean;
  received: boolean;
}

const isWaiting = ({ props, received }: Mail) => props.length > 0 && !received;

export const daysLeft = ({ sentAt }: Mail, now: number) => Math.ceil((sentAt - now) / DAY) + DAYS_KEPT;

/** @param title a key of the table `I18N`; the text stands at the same key with ".text" */
export function addMail(account: Account, now: number, title: string, props: Mail['props'], isForAll = false) {
  const { mails } = account;
  mails.unshift({
    id: String(++account.mailsSent),
    title,
    content: `${title}.text`,
    props,
    kind: isForAll ? MailMessageType.ANNOUNCEMENT : MailMessageType.PRIVATE_MAIL,
    publishedTo: isForAll ? MailPublishType.BROADCAST : MailPublishType.PERSONAL,
    sentAt: now,
    read: false,
    received: false,
  });
  if (mails.length <= KEPT) return;
  const oldest = mails.findLastIndex((mail) => !isWaiting(mail));
  mails.splice(oldest > 0 ? oldest : -1, 1);
}
