import type { BOARD_ID } from '../../src/net/schema/enums.ts';
import type { BoardOrder, OrderDuty, UniProp } from '../../src/net/schema/gen/gamesrv.ts';
import type { Account } from '../Account.ts';
import { chains } from '../content/board/chains.ts';
import { tapsFor } from '../content/board/taps.ts';
import { content } from '../content/content.ts';
import { producedCategories } from '../orders/reachable.ts';

/** An order of an event, as its reply lists it; `OrderChianId` is its place. */
export interface EventOrder extends Pick<BoardOrder, 'OrderId' | 'OrderChianId' | 'Duty'> {
  Rewards: Partial<UniProp>[];
}

interface Wish {
  /** where the player makes the things */
  board: BOARD_ID;
  /** taps on producers that all of it costs, at least and at most */
  taps: readonly [least: number, most: number];
  /** how many kinds of things, 1 if it isn't said */
  kinds?: number;
  /** kinds that other orders ask for already */
  except?: readonly number[];
}

/** nobody gives away producers, their parts or what he can use himself */
const useful = new Set(content.Thing.flatMap(({ Category, Produce, Use }) => (Produce || Use ? Category! : [])));

/**
 * Things that the player's producers can bring, and the taps that all of them cost. The order that asks for them gets a
 * number that none had before.
 */
export function makeOrder(account: Account, random: () => number, { board, taps, kinds = 1, except = [] }: Wish) {
  const [least, most] = taps.map((count) => count / kinds) as [number, number];
  const produced = producedCategories(account, board);
  const possible = chains
    .filter(({ category }) => produced.has(category) && !useful.has(category))
    .flatMap(({ firstId, levels }) => levels.map((_, i) => ({ kind: firstId + i, cost: tapsFor([firstId + i]) })))
    .filter(({ kind, cost }) => cost <= most && !except.includes(kind));
  const Duty: Pick<OrderDuty, 'Thing' | 'Count'>[] = [];
  for (let i = 0; i < kinds && possible.length; i++) {
    const [{ kind, cost }] = possible.splice(Math.floor(random() * possible.length), 1) as [(typeof possible)[0]];
    Duty.push({ Thing: kind, Count: Math.max(1, Math.min(3, Math.ceil(least / cost))) });
  }
  const kindsAsked = Duty.flatMap(({ Thing, Count }) => Array<number>(Count).fill(Thing));
  return { OrderId: ++account.ordersMade, Duty, taps: tapsFor(kindsAsked) };
}
