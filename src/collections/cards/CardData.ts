import { CardType } from '../../net/schema/enums.ts';
import type { UniProp } from '../../net/schema/gen/gamesrv.ts';
import type { Row } from '../../net/schema/tables.ts';

/** "#rrggbb" as tables write it, perhaps with two more digits for how opaque it is, which a card always is */
export const colorOf = (text: string) => Number.parseInt(text.replace('#', '').slice(0, 6), 16) || 0;
/** a table's reward as the reward cells take it */
export const listOf = (reward: Row<'Card'>['Reward']): UniProp[] =>
  reward ? [{ ...reward, Mark: 0, ParentMark: 0 }] : [];

/** What is fixed about a card. */
export class CardAttr {
  readonly cardID: number;
  readonly cardName: string;
  readonly starNum: number;
  readonly cardType: CardType;
  readonly rewards: readonly UniProp[];
  readonly ribbonColor: number;
  readonly outLineColor: number;

  constructor(
    card: Row<'Card'>,
    readonly groupID: number,
    group: Row<'CardGroup'>,
  ) {
    this.cardID = card.ID;
    this.cardName = card.Name;
    this.starNum = card.Star;
    this.cardType = card.Type || CardType.CardTypeNormal;
    this.rewards = listOf(card.Reward);
    this.ribbonColor = colorOf(group.RibbonColor);
    this.outLineColor = colorOf(group.OutlineColor);
  }
}

/** A card of the collection, whether the player has it or not. */
export class CardData {
  /** copies held */
  count = 0;
  isNew = false;
  claimedReward = false;

  constructor(
    readonly attr: CardAttr,
    readonly config: Row<'Card'>,
  ) {}

  get hasCardReward(): boolean {
    return !this.claimedReward && this.count > 0;
  }
  clone(): CardData {
    const { claimedReward, count, isNew } = this;
    return Object.assign(new CardData(this.attr, this.config), { claimedReward, count, isNew });
  }
}
