import { CMD } from '../../src/net/schema/CMD.ts';
import type { UniProp } from '../../src/net/schema/gen/gamesrv.ts';
import type { Call } from '../Call.ts';
import type { leftoverTitles } from '../content/social/letters.ts';
import { addMail } from '../mail/mails.ts';
import { summed } from '../wallet/pay.ts';

/** What a player had reached in an event and not claimed by its end comes by mail. */
export function sendLeftovers(
  { account, now, push }: Pick<Call, 'account' | 'now' | 'push'>,
  event: keyof typeof leftoverTitles,
  rewards: readonly Partial<UniProp>[],
) {
  if (!rewards.length) return;
  addMail(account, now, `leftovers.${event}`, summed(rewards));
  push(CMD.CMD_MAIL_NOTIFY, {});
}
