/*
 * Shows one card of an opened group and lets the player claim its reward. `setData` draws
 * everything from the card, and a claim goes through the collection module, which marks that same
 * card object as claimed. Drawing it again afterwards is therefore enough to swap the reward for
 * the info button.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import type { Node } from '../../engine/Node.ts';
import { CardRewardType } from '../../net/schema/enums.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import type { CardData } from './CardData.ts';
import type { CardUI } from './CardUI.ts';

/** A card of an open group, with what its first copy brings. */
export class CardDeckCardItem extends BaseComponent {
  static override readonly type = 'CardDeckCardItem';
  cardUI!: CardUI;
  rewardNode!: Node;
  cardReward!: RewardItem;
  btnClaim!: ButtonFixed;
  info!: ButtonFixed;
  private card!: CardData;

  protected onLoad(): void {
    this.btnClaim.node.on('click', this.claim, this);
    this.info.node.on('click', () => {
      services.popupManager?.open(PopupId.CARD_DECK_INFO_POP, { data: { cardData: this.card } });
    });
  }
  setData(card: CardData): void {
    this.card = card;
    this.cardUI.setData(card);
    this.btnClaim.interactable = true;
    const [reward] = card.attr.rewards;
    // A held card shows either its reward, while unclaimed, or the info button, once claimed. With
    // no copies it shows neither.
    this.rewardNode.active = card.hasCardReward;
    this.info.node.active = !card.hasCardReward && card.count > 0;
    if (reward) this.cardReward.setUniProp(reward);
  }
  private async claim(): Promise<void> {
    const { card } = this;
    // Blocks a second tap while the request is under way; `setData` unlocks the button again, also
    // after a refusal.
    this.btnClaim.interactable = false;
    const { CardRewardTypeCard } = CardRewardType;
    const isPaid = await services.moduleManager.cardCollectModule.claim(CardRewardTypeCard, card.attr.cardID, card);
    if (isPaid) card.isNew = false;
    // During the wait the item may have been destroyed or given another card, which must not be
    // overwritten with this one.
    if (this.isValid && this.card === card) this.setData(card);
  }
}
