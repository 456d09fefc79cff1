/*
 * Flattens the card groups into one row per card; group and position give the id, stars the type
 * and reward.
 */
import type { Rows } from '../Rows.ts';
import { cardGroups, cardId, cardRewards, typeOfCard } from './cards.ts';

export const Card: Rows<'Card'> = cardGroups.flatMap(({ cards }, group) =>
  cards.map(([Star], i) => {
    const ID = cardId(group, i);
    return {
      ID,
      Name: `card.${ID}`,
      Description: `card.${ID}.text`,
      Star,
      Type: typeOfCard(Star),
      Reward: cardRewards[Star],
    };
  }),
);
