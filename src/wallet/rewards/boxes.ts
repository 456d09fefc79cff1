import { PropertyType, UniPropType } from '../../net/schema/enums.ts';
import type { UniProp } from '../../net/schema/gen/gamesrv.ts';

/** A card box with what lies in it. */
export interface CardBoxReward extends Pick<UniProp, 'Type' | 'ID' | 'Num' | 'ImageID'> {
  readonly Cards: readonly (Pick<UniProp, 'Type' | 'ID' | 'Num' | 'ImageID'> & { readonly AwardStar: number })[];
}

/** The card boxes among rewards. What lies in one bears its mark, and a card's stars bear the card's. */
export const boxesOf = (rewards: readonly UniProp[]): CardBoxReward[] =>
  rewards
    .filter(({ Type }) => Type === UniPropType.UniPropTypeBox)
    .map(({ Mark, Type, ID, Num, ImageID }) => ({
      Type,
      ID,
      Num,
      ImageID: ImageID || 1,
      Cards: rewards
        .filter((card) => card.Type === UniPropType.UniPropTypeCard && card.ParentMark === Mark)
        .map((card) => ({
          Type: card.Type,
          ID: card.ID,
          Num: card.Num,
          ImageID: card.ImageID,
          AwardStar: starsOf(card, rewards),
        })),
    }));

const starsOf = ({ Mark }: UniProp, rewards: readonly UniProp[]): number =>
  rewards.find(
    ({ Type, ID, ParentMark }) =>
      Type === UniPropType.UniPropTypeProperty && ID === PropertyType.Star && ParentMark > 0 && ParentMark === Mark,
  )?.Num ?? 0;
