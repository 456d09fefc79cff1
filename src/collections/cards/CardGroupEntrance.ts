/*
 * Draws one group in the collection list and offers its reward once the group is full. `setData`
 * is the single place that draws, called by the popup with a group and again whenever any claim is
 * announced. A claim runs through the collection module, which sets the group's flag and emits the
 * event that brings the redraw. Opening the group hands on only its id.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { textOrKey } from '../../core/tables/tableText.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { Outline } from '../../engine/Outline.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { CardRewardType } from '../../net/schema/enums.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import type { ProgressWithNum } from '../../ui/progress/ProgressWithNum.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import { type CardAssetLoader, groupPath } from './CardAssetLoader.ts';
import type { CardGroupData } from './CardGroupData.ts';

/** A group of the collection among the others. */
export class CardGroupEntrance extends BaseComponent {
  static override readonly type = 'CardGroupEntrance';
  icon!: CardAssetLoader;
  ribbon!: Sprite;
  lbName!: Label;
  nameOutline!: Outline;
  rewardItem!: RewardItem;
  progress!: ProgressWithNum;
  btnOpen!: ButtonFixed;
  btnClaim!: ButtonFixed;
  validNode!: Node;
  /** in place of a group that isn't there yet */
  todoNode!: Node;
  redDot!: Node;
  lbRedNum!: Label;
  greyMask!: Node;
  lbChapterName!: Label;
  complete!: Node;
  private group: CardGroupData | null = null;

  protected onLoad(): void {
    this.btnOpen.node.on('click', this.open, this);
    this.btnClaim.node.on('click', this.claim, this);
    // The event is taken as naming no group, so each entrance redraws the one it holds. A claim on
    // a single card lowers the number at its group's dot this way.
    this.onEvent(EVT.CARD_COLLECTION_REDDOT_CHANGED, () => this.setData(this.group));
  }

  setData(group: CardGroupData | null): void {
    this.group = group;
    // Exactly one of the two nodes is on, and without a group nothing below is touched.
    this.todoNode.active = !group;
    this.validNode.active = !!group;
    if (!group) return;
    const { attr, cards, hasCardReward, isComplete, isUnlock, ownedCardTypeCount, redDotNum, rewards } = group;
    this.icon.assetPath = groupPath(attr.ID);
    this.lbName.text = textOrKey(attr.Name);
    this.lbChapterName.text = textOrKey(attr.ChapterName);
    this.ribbon.color = group.ribbonColor;
    this.nameOutline.color = group.outLineColor;
    this.progress.set(ownedCardTypeCount, cards.length);
    // Progress and claim button take turns: the bar gives way as soon as the group's reward can be
    // claimed and returns afterwards.
    this.progress.node.active = !hasCardReward;
    this.btnClaim.node.active = hasCardReward;
    // On from the moment the last kind is held, and it stays on after the claim, when
    // `hasCardReward` turns false but `isComplete` turns true.
    this.complete.active = hasCardReward || isComplete;
    this.redDot.active = redDotNum > 0;
    this.lbRedNum.text = `${redDotNum}`;

    // The list holds one reward at most, and none when the row has no reward.
    const [reward] = rewards;
    this.rewardItem.node.active = !!reward;
    if (reward) this.rewardItem.setUniProp(reward);
    else this.logger.warn('card group reward not exist!');
    this.greyMask.active = !isUnlock;
    // Set in both directions, since the same cell is drawn again and its group may have been
    // unlocked in the meantime. It runs after the reward is set, so that the sprites found are
    // those of the current reward.
    for (const sprite of this.rewardItem.node.findComponents(Sprite)) sprite.grayscale = !isUnlock;
  }

  private open(): void {
    services.popupManager?.open(PopupId.CARD_DECK_POP, { data: { cardGroupId: this.group!.attr.ID } });
  }
  private async claim(): Promise<void> {
    const { group } = this;
    this.logger.info('on card group entrance clicked. groupID:', group!.attr.ID);
    // Keeps a second tap from sending another claim before the first is answered.
    this.btnClaim.interactable = false;
    const { CardRewardTypeGroup } = CardRewardType;
    // The group is passed along so that the module can set `claimedReward` on it when the claim
    // succeeds; a refused claim leaves it unchanged.
    await services.moduleManager.cardCollectModule.claim(CardRewardTypeGroup, group!.attr.ID, group!);
    // Unlocks after success and refusal alike, unless the entrance was destroyed during the wait.
    if (this.isValid) this.btnClaim.interactable = true;
  }
}
