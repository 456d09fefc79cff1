import { CMD } from '../../src/net/schema/CMD.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { Account } from '../Account.ts';
import { Refusal } from '../Refusal.ts';
import type { ServerFeature } from '../ServerFeature.ts';
import { claimOnce } from '../wallet/claimOnce.ts';
import { sendLetters } from './letters.ts';
import { daysLeft, type Mail } from './mails.ts';

interface MailState {
  /** newest first */
  mails: Mail[];
  /** how many there ever were */
  mailsSent: number;
  /** when each letter went out last, by the key of its title */
  lettersSent: Record<string, number>;
  /** when letters were last looked for, 0 before the first time */
  lastVisit: number;
}

function find({ mails }: Account, id: string): Mail {
  const mail = mails.find((mail) => mail.id === id);
  if (!mail) throw new Refusal(errcode.ERR_LOAD_MAIL_FAILED);
  return mail;
}

export const mail: ServerFeature<MailState> = {
  newState: () => ({ mails: [], mailsSent: 0, lettersSent: {}, lastVisit: 0 }),
  rules: {
    [CMD.CMD_GET_MAIL_LIST_REQ]({ account, now }, { limit, offset }) {
      sendLetters(account, now);
      account.mails = account.mails.filter((mail) => daysLeft(mail, now) > 0);
      return {
        Mails: account.mails.slice(offset, offset + limit).map((mail) => ({
          MailID: mail.id,
          Title: mail.title,
          Expire: daysLeft(mail, now),
          Props: mail.props,
          Read: mail.read,
          received: mail.received,
          MailMessageType: mail.kind,
          MailPublishType: mail.publishedTo,
        })),
      };
    },

    [CMD.CMD_READ_MAIL_REQ]({ account }, { MailID }) {
      const mail = find(account, MailID);
      mail.read = true;
      return { MailID, MailMessageType: mail.kind, Content: mail.content, Props: mail.props };
    },

    [CMD.CMD_GET_MAIL_REWARD_REQ]({ account }, { MailID }) {
      const mail = find(account, MailID);
      if (mail.received) mail.paid ??= mail.props; // received before that was kept
      const paid = claimOnce(account, mail, mail.props);
      mail.received = true;
      return { MailID, ...paid };
    },
  },
};
