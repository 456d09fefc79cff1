import { UniPropType } from '../../src/net/schema/enums.ts';
import type { UniProp } from '../../src/net/schema/gen/gamesrv.ts';
import type { Account } from '../Account.ts';
import { boardOf } from '../board/boards.ts';
import { openBox } from '../cards/boxes.ts';
import { amount, change, totalProps } from './wallet.ts';

type Prop = Partial<UniProp>;

/** Adds to what the player has of it. Things wait in their board's gift queue; a box is nothing without its cards. */
function add(account: Account, { Type = 0, ID = 0, Num = 0, BoardID = 0 }: Prop) {
  if (Type === UniPropType.UniPropTypeBox) return;
  if (Type === UniPropType.UniPropTypeThing) boardOf(account, BoardID).gifts.push(...Array<number>(Num).fill(ID));
  else if (Type === UniPropType.UniPropTypeProperty) change(account, ID, Num);
  else {
    account.goods[Type] ??= {};
    account.goods[Type][ID] = (account.goods[Type][ID] ?? 0) + Num;
  }
}

/** One entry for each kind of reward. */
export function summed(rewards: readonly Prop[]): Prop[] {
  const sums = new Map<string, Prop>();
  for (const reward of rewards) {
    const key = `${reward.Type} ${reward.ID}`;
    sums.set(key, { ...reward, Num: reward.Num! + (sums.get(key)?.Num ?? 0) });
  }
  return [...sums.values()];
}

/** How much the player has now of each reward, save for things. */
export const totalsOf = (account: Account, rewards: readonly Prop[]): Prop[] =>
  rewards
    .filter(({ Type }) => Type !== UniPropType.UniPropTypeThing && Type !== UniPropType.UniPropTypeBox)
    .map(({ Type = 0, ID = 0, BoardID = 0 }) => ({
      Type,
      ID,
      ...(BoardID && { BoardID }),
      Num: Type === UniPropType.UniPropTypeProperty ? amount(account, ID) : (account.goods[Type]?.[ID] ?? 0),
    }));

/** The same with all currencies, since a price may have changed another one. */
export const allTotals = (account: Account, rewards: readonly Prop[]): Prop[] => [
  ...totalProps(account),
  ...totalsOf(account, rewards).filter(({ Type }) => Type !== UniPropType.UniPropTypeProperty),
];

/**
 * Pays a reward. Its answer belongs in the reply: what was paid, which the client shows and queues itself, and the new
 * totals. Only things that no reply names are told by a push of their own.
 */
export function pay(account: Account, rewards: readonly Prop[]) {
  const RewardProps: Prop[] = [];
  const give = (props: readonly Prop[]) => {
    for (const prop of props) add(account, prop);
    RewardProps.push(...props);
  };
  for (const reward of rewards) {
    if (reward.Type !== UniPropType.UniPropTypeBox) give([reward]);
    // one by one, since the next box has to know the cards of the one before
    else for (let i = 0; i < (reward.Num ?? 1); i++) give(openBox(account, reward));
  }
  return { RewardProps, CurrProps: totalsOf(account, RewardProps) };
}
