/*
 * Reports which cards and groups a player has and pays their rewards. Owned copies are read from
 * account.goods, where paid boxes put them, while the claims are kept here by id. Both kinds of
 * reward go through claimOnce, which answers a repeated claim with the same rewards without paying
 * again.
 */
import { CMD } from '../../src/net/schema/CMD.ts';
import { CardRewardType, UniPropType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { Account } from '../Account.ts';
import { CardGroup } from '../content/collections/CardGroup.ts';
import { collectionOpensAt } from '../content/collections/cards.ts';
import { findRow } from '../content/findRow.ts';
import { Refusal } from '../Refusal.ts';
import type { ServerFeature } from '../ServerFeature.ts';
import { type Claim, claimOnce } from '../wallet/claimOnce.ts';

interface CardState {
  /** the last mark given to a box or to something in one */
  cardMarks: number;
  /** by the card's id */
  cardClaims: Record<number, Claim>;
  /** by the group's id */
  cardGroupClaims: Record<number, Claim>;
}

/**
 * A player without a single card has no entry in goods, so an empty object stands in for it.
 */
const owned = ({ goods }: Account) => goods[UniPropType.UniPropTypeCard] ?? {};

export const cards: ServerFeature<CardState> = {
  newState: () => ({ cardMarks: 0, cardClaims: {}, cardGroupClaims: {} }),
  rules: {
    [CMD.CMD_CARD_GET_STATUS_REQ]: ({ account }) => ({
      Groups: CardGroup.map(({ ID, Cards = [] }) => ({
        GroupID: ID,
        GroupClaimed: !!account.cardGroupClaims[ID!]?.paid,
        Cards: Object.fromEntries(Cards.map((card) => [card, owned(account)[card] ?? 0])),
        CardClaimed: Object.fromEntries(Cards.map((card) => [card, !!account.cardClaims[card]?.paid])),
      })),
      Misc: { UnlockStageID: collectionOpensAt[0], UnlockChapterID: collectionOpensAt[1] },
    }),

    [CMD.CMD_CARD_CLAIM_REWARD_REQ]({ account }, { Type, Index }) {
      if (Type === CardRewardType.CardRewardTypeGroup) {
        const group = findRow('CardGroup', Index);
        // One copy of each card is enough. An unknown group yields undefined here and is refused
        // in the same way.
        if (!group?.Cards?.every((card) => owned(account)[card]))
          throw new Refusal(errcode.ERR_CARD_GROUP_NOT_COMPLETED);
        // The record is stored in the account before claimOnce gets it, so the payment noted in it
        // is found again next time.
        account.cardGroupClaims[Index] ??= {};
        return claimOnce(account, account.cardGroupClaims[Index], [group.Reward!]);
      }
      const card = findRow('Card', Index);
      if (!card || !owned(account)[Index]) throw new Refusal(errcode.ERR_BAD_REQUEST);
      account.cardClaims[Index] ??= {};
      return claimOnce(account, account.cardClaims[Index], [card.Reward!]);
    },
  },
};
