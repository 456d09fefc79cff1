/*
 * Shows one card enlarged upon in text: the face is drawn by the shared card component, the
 * description comes from the card's table row.
 */
import { textOrKey } from '../../core/tables/tableText.ts';
import type { Label } from '../../engine/Label.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import type { CardData } from './CardData.ts';
import type { CardUI } from './CardUI.ts';

/** A card with its story. */
export class CardDeckInfoPop extends BasePop {
  static override readonly type = 'pop.CardDeckInfoPop';
  cardUi!: CardUI;
  tipL!: Label;

  override onInit(data?: (PopupOpenData & { cardData?: CardData }) | null): void {
    super.onInit(data);
    // Opened without a card, the popup leaves its face and text as they were.
    if (!data?.cardData) return;
    this.cardUi.setData(data.cardData);
    this.tipL.text = textOrKey(data.cardData.config.Description);
  }
}
