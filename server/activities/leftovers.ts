import type { UniProp } from '../../src/net/schema/gen/gamesrv.ts';
import type { Account } from '../Account.ts';
import type { leftoverTitles } from '../content/social/letters.ts';
import { addMail } from '../mail/mails.ts';
import { summed } from '../wallet/pay.ts';

/** What a player had reached in an event and not claimed by its end comes by mail; tells whether there was anything. */
export function sendLeftovers(
  account: Account,
  now: number,
  event: keyof typeof leftoverTitles,
  rewards: readonly Partial<UniProp>[],
): boolean {
  if (rewards.length) addMail(account, now, `leftovers.${event}`, summed(rewards));
  return rewards.length > 0;
}
