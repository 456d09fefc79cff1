import type { MailMessageType, MailPublishType } from '../../src/net/schema/enums.ts';
import type { UniProp } from '../../src/net/schema/gen/gamesrv.ts';
import type { Account } from '../Account.ts';
import { DAY } from '../days.ts';
import type { Claim } from '../wallet/claimOnce.ts';

const KEPT = 50;
const DAYS_KEPT = 30;

interface Content {
  /** text, or the key of one in the table `I18N` */
  title: string;
  content: string;
  props: Partial<UniProp>[];
  kind: MailMessageType;
  publishedTo: MailPublishType;
}
export interface Mail extends Content, Claim {
  id: string;
  /** milliseconds since 1970 */
  sentAt: number;
  read: boolean;
  received: boolean;
}

const isWaiting = ({ props, received }: Mail) => props.length > 0 && !received;

export const daysLeft = ({ sentAt }: Mail, now: number) => Math.ceil((sentAt - now) / DAY) + DAYS_KEPT;

export function addMail(account: Account, now: number, content: Content) {
  const { mails } = account;
  mails.unshift({ ...content, id: String(++account.mailsSent), sentAt: now, read: false, received: false });
  if (mails.length <= KEPT) return;
  const oldest = mails.findLastIndex((mail) => !isWaiting(mail));
  mails.splice(oldest > 0 ? oldest : -1, 1);
}
