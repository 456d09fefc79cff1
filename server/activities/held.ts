import { type UniPropActType, UniPropType } from '../../src/net/schema/enums.ts';
import type { Account } from '../Account.ts';

/** How much the player has of an event's own goods: tickets, coins or points. */
export const held = ({ goods }: Account, id: UniPropActType): number => goods[UniPropType.UniPropTypeAct]?.[id] ?? 0;

/** What the last run left is worth nothing in the next one. */
export function forget({ goods }: Account, ...ids: UniPropActType[]) {
  for (const id of ids) delete goods[UniPropType.UniPropTypeAct]?.[id];
}
