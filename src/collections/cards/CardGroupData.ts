/*
 * Joins a group's table row with its cards and derives from them what is held, what can be claimed
 * and whether the group is open. Only the claim flag is stored here; counts come from the cards at
 * each read, so nothing has to be refreshed when a card changes.
 */
import { services } from '../../core/services.ts';
import type { UniProp } from '../../net/schema/gen/gamesrv.ts';
import type { Row } from '../../net/schema/tables.ts';
import { CardAttr, CardData, colorOf, listOf } from './CardData.ts';

/** Whether the estate has come to a chapter. */
export function hasReached(stage: number, chapter: number): boolean {
  const { curChapterID, curStageId } = services.estateManager;
  // The stage decides first, the chapter only within the same stage. For stage 2, chapter 3, an
  // estate at 3/1 or 2/3 has arrived, one at 2/2 has not.
  return curStageId > stage || (curStageId === stage && curChapterID >= chapter);
}

/** Nine cards that belong together. */
export class CardGroupData {
  readonly cards: readonly CardData[];
  claimedReward = false;

  constructor(
    readonly attr: Row<'CardGroup'>,
    cards: ReadonlyMap<number, Row<'Card'>>,
  ) {
    // Ids without a card row are dropped, so `cards` can be shorter than the row's list, and
    // completeness is measured by what remains.
    this.cards = attr.Cards.flatMap((id) => {
      const card = cards.get(id);
      return card ? [new CardData(new CardAttr(card, attr.ID, attr), card)] : [];
    });
  }

  get rewards(): readonly UniProp[] {
    return listOf(this.attr.Reward);
  }
  get ribbonColor(): number {
    return colorOf(this.attr.RibbonColor);
  }
  get outLineColor(): number {
    return colorOf(this.attr.OutlineColor);
  }
  get isUnlock(): boolean {
    return hasReached(this.attr.StageID, this.attr.ChapterID);
  }
  get isComplete(): boolean {
    return this.claimedReward;
  }
  get newCardCount(): number {
    return this.cards.filter(({ isNew }) => isNew).length;
  }
  get ownedCardTypeCount(): number {
    return this.cards.filter(({ count }) => count > 0).length;
  }
  /** how many cards have a reward waiting */
  get redDotNum(): number {
    return this.cards.filter(({ hasCardReward }) => hasCardReward).length;
  }
  get hasCardReward(): boolean {
    // Counts kinds, not copies: with 9 cards, 8 kinds held is not enough however many doubles
    // there are. The ninth makes it true until the group is claimed.
    return !this.claimedReward && this.ownedCardTypeCount >= this.cards.length;
  }
}
