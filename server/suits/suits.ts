/*
 * Tells a player which suits he owns and lets him put one of them on. Both requests work out the
 * owned suits anew from the goods on the account, so this feature stores nothing but the one that
 * is worn.
 */
import { CMD } from '../../src/net/schema/CMD.ts';
import { UniPropType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { Account } from '../Account.ts';
import { Refusal } from '../Refusal.ts';
import type { ServerFeature } from '../ServerFeature.ts';

interface SuitState {
  /** the suit that the player wears */
  suit: number;
}

/** Everybody has the first; the others were paid as rewards. */
const ownedSuits = ({ goods }: Account): number[] => [
  0,
  ...Object.keys(goods[UniPropType.UniPropDressSuit] ?? {}).map(Number),
];

export const suits: ServerFeature<SuitState> = {
  newState: () => ({ suit: 0 }),
  rules: {
    [CMD.CMD_GET_DRESS_SUIT_REQ]: ({ account }) => ({
      CurrentDressSuitID: account.suit,
      MyDressSuit: ownedSuits(account),
    }),

    [CMD.CMD_SET_DRESS_SUIT_REQ]({ account }, { DressSuitID }) {
      // Suit 0 passes even without any goods. The keys of the goods have become numbers by now,
      // else `includes` would not find them.
      if (!ownedSuits(account).includes(DressSuitID)) throw new Refusal(errcode.ERR_BAD_REQUEST);
      account.suit = DressSuitID;
      return { CurrentDressSuitID: account.suit };
    },
  },
};
