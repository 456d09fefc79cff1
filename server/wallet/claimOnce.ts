import type { UniProp } from '../../src/net/schema/gen/gamesrv.ts';
import type { Account } from '../Account.ts';
import { pay, totalsOf } from './pay.ts';

/** Kept for everything that can be claimed once. */
export interface Claim {
  /** what it brought */
  paid?: Partial<UniProp>[];
}

/** Pays a claim. A client that missed the reply may ask again, however late: it learns of the same rewards and gets none. */
export function claimOnce(account: Account, claim: Claim, rewards: readonly Partial<UniProp>[]) {
  if (claim.paid) return { RewardProps: claim.paid, CurrProps: totalsOf(account, claim.paid) };
  const answer = pay(account, rewards);
  claim.paid = answer.RewardProps;
  return answer;
}
