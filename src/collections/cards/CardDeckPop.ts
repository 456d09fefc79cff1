/*
 * Shows the cards of one group with the group's name, colours, reward and progress. The opener
 * passes only a group id; the group itself is looked up in the collection module, so its table has
 * to be loaded first. The cells then work on the module's own card objects, and what they claim
 * stays claimed after the popup closes.
 */
import { services } from '../../core/services.ts';
import { textOrKey } from '../../core/tables/tableText.ts';
import type { Label } from '../../engine/Label.ts';
import type { Outline } from '../../engine/Outline.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import type { ProgressWithNum } from '../../ui/progress/ProgressWithNum.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import { type CardAssetLoader, groupPath } from './CardAssetLoader.ts';
import type { CardDeckCardItem } from './CardDeckCardItem.ts';

/** The nine cards of a group. */
export class CardDeckPop extends BasePop {
  static override readonly type = 'pop.CardDeckPop';
  progress!: ProgressWithNum;
  rewardItem!: RewardItem;
  iconLoader!: CardAssetLoader;
  nameL!: Label;
  nameOutline!: Outline;
  nameBg!: Sprite;
  cards: readonly CardDeckCardItem[] = [];

  override onInit(data?: (PopupOpenData & { cardGroupId?: number }) | null): void {
    super.onInit(data);
    // A missing id matches no group and ends in the logged error below, before anything is drawn.
    const group = services.moduleManager.cardCollectModule.cardGroups.find(({ attr }) => attr.ID === data?.cardGroupId);
    if (!group) {
      this.logger.error('init group deck error');
      return;
    }
    this.nameBg.color = group.ribbonColor;
    this.nameOutline.color = group.outLineColor;
    this.nameL.text = textOrKey(group.attr.Name);
    this.iconLoader.assetPath = groupPath(group.attr.ID);
    // Cells and cards are paired by position; a cell without a card is left untouched.
    for (const [i, item] of this.cards.entries()) if (group.cards[i]) item.setData(group.cards[i]);
    if (group.rewards[0]) this.rewardItem.setUniProp(group.rewards[0]);
    // The total is the number of cells, not of the group's cards: 4 kinds held with 9 cells gives
    // 4 of 9.
    this.progress.set(group.ownedCardTypeCount, this.cards.length);
  }
}
