import { UniPropType } from '../../src/net/schema/enums.ts';
import type { UniProp } from '../../src/net/schema/gen/gamesrv.ts';
import type { Account } from '../Account.ts';
import { boardOf } from '../board/boards.ts';
import { amount, change } from './wallet.ts';

type Prop = Partial<UniProp>;

/** Adds to what the player has of it, and tells how much that is now. Things wait in their board's gift queue. */
function add(account: Account, { Type = 0, ID = 0, Num = 0, BoardID = 0 }: Prop): Prop[] {
  if (Type === UniPropType.UniPropTypeThing) {
    boardOf(account, BoardID).gifts.push(...Array<number>(Num).fill(ID));
    return [];
  }
  if (Type === UniPropType.UniPropTypeProperty) {
    change(account, ID, Num);
    return [{ Type, ID, Num: amount(account, ID) }];
  }
  account.goods[Type] ??= {};
  const total = (account.goods[Type][ID] ?? 0) + Num;
  account.goods[Type][ID] = total;
  return [{ Type, ID, Num: total, ...(BoardID && { BoardID }) }];
}

/**
 * Pays a reward. Its answer belongs in the reply: what was paid, which the client shows and queues itself, and the new
 * totals. Only things that no reply names are told by a push of their own.
 */
export const pay = (account: Account, rewards: Prop[]) => ({
  RewardProps: rewards,
  CurrProps: rewards.flatMap((reward) => add(account, reward)),
});
