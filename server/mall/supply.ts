import type { MONEY_TYPE } from '../../src/net/schema/enums.ts';
import type { Account } from '../Account.ts';
import type { Call } from '../Call.ts';
import { content } from '../content/content.ts';
import { SUPPLY_HOURS, supplyPlaces, supplyPrice } from '../content/store/mall.ts';
import { ownedCategories, producedCategories } from '../orders/reachable.ts';

/** chains that everybody begins with */
const FIRST_CHAINS = [1, 2];
const PERIOD = SUPPLY_HOURS * 3_600_000; // milliseconds

interface SupplyItem {
  /** its place among `supplyPlaces` */
  id: number;
  thing: number;
  price: number;
  type: MONEY_TYPE;
  bought: number;
}
export interface Supply {
  /** when it was drawn, in milliseconds since 1970 */
  since: number;
  items: SupplyItem[];
}

/** Draws a thing for each place, none of them twice, from chains that the player has begun. */
export function drawSupply(account: Account, now: number, random: () => number): Supply {
  const categories = new Set([...FIRST_CHAINS, ...ownedCategories(account), ...producedCategories(account)]);
  const drawn = new Set<number>();
  const items = supplyPlaces.flatMap(({ id, level, type }) => {
    const fitting = content.Thing.filter(
      (kind) =>
        kind.Level === level &&
        kind.Category! < 100 &&
        !kind.Produce &&
        categories.has(kind.Category!) &&
        !drawn.has(kind.ID!),
    );
    const kind = fitting[Math.floor(random() * fitting.length)];
    if (!kind) return [];
    drawn.add(kind.ID!);
    return { id, thing: kind.ID!, price: supplyPrice(level, type), type, bought: 0 };
  });
  return { since: now, items };
}

/** What is sold now; after some hours another selection. */
export function currentSupply({ account, now, random }: Call): Supply {
  const { mall } = account;
  const age = now - mall.supply.since;
  if (age >= PERIOD || age < 0) mall.supply = drawSupply(account, now, random);
  return mall.supply;
}
