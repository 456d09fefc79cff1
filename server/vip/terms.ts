import type { Account } from '../Account.ts';
import { type Card, monthCard, weekCard } from '../content/store/vip.ts';
import { midnightAfter, startOfDay } from '../days.ts';

/** How long a player has a card, and what he took of it. */
interface Term {
  /** milliseconds since 1970; 0 for a card that was never bought */
  end: number;
  /** the day whose award was taken, by its beginning */
  claimed: number;
}
export interface VipState {
  /** by the card's pack */
  cards: Record<number, Term>;
}

export const termOf = ({ cards }: Account, { id }: Card): Term => cards[id] ?? { end: 0, claimed: 0 };
const runs = (account: Account, card: Card, now: number) => termOf(account, card).end > now;

/** The day of the purchase is the first one; a card that still runs is lengthened. */
export function lengthen(account: Account, card: Card, now: number) {
  const term = termOf(account, card);
  account.cards[card.id] = { ...term, end: midnightAfter(Math.max(term.end, now), card.days) };
}

export const isAwardDue = (account: Account, card: Card, now: number) =>
  runs(account, card, now) && termOf(account, card).claimed !== startOfDay(now);

export function noteAward(account: Account, card: Card, now: number) {
  account.cards[card.id] = { ...termOf(account, card), claimed: startOfDay(now) };
}

/** How much higher power grows. The client is told the plain limit, since it adds this by itself. */
export const powerLimitBonus = (account: Account, now: number) =>
  runs(account, weekCard, now) ? weekCard.powerLimit : 0;

export const hasMonthCard = (account: Account, now: number) => runs(account, monthCard, now);
