import { BOARD_ID, THING_STATUS } from '../../src/net/schema/enums.ts';
import type { Account } from '../Account.ts';
import { boardOf } from '../board/boards.ts';
import { findCargo } from '../board/products.ts';
import { content } from '../content/content.ts';
import { findRow } from '../content/findRow.ts';

const categoryOf = (kind: number) => findRow('Thing', kind)!.Category!;

/** The categories that the player has things of, also in crates. */
export const ownedCategories = (account: Account) =>
  new Set(
    [...boardOf(account, BOARD_ID.MAIN).cells, ...account.bag].flatMap(({ Item }) =>
      Item?.Id ? categoryOf(Item.Id) : [],
    ),
  );

/** The categories that the player's producers lead to: what comes out, and what comes out of that when it is opened. */
export function producedCategories(account: Account, board = BOARD_ID.MAIN): Set<number> {
  const things = [...boardOf(account, board).cells, ...(board === BOARD_ID.MAIN ? account.bag : [])];
  const kinds = new Set(things.flatMap(({ Item }) => (Item?.Id && Item.Status === THING_STATUS.NORMAL ? Item.Id : [])));
  const categories = new Set<number>();
  // grows while it is gone through
  for (const kind of kinds)
    for (const side of ['passive', 'active'] as const)
      for (const { ID } of findCargo(kind, side)?.Produce ?? []) {
        kinds.add(ID!);
        categories.add(categoryOf(ID!));
      }
  for (const { Category, Change } of content.Category) if (Change && categories.has(Category!)) categories.add(Change);
  return categories;
}
