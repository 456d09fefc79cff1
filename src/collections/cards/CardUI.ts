import { BaseComponent } from '../../core/BaseComponent.ts';
import { textOrKey } from '../../core/tables/tableText.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { Outline } from '../../engine/Outline.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import type { ViewStack } from '../../ui/views/ViewStack.ts';
import { type CardAssetLoader, cardPath } from './CardAssetLoader.ts';
import type { CardData } from './CardData.ts';

export enum CARD_UI_STATE {
  FRONT = 0,
  BACK = 1,
}

/** A card: its front, its back, or the place of one that is missing. */
export class CardUI extends BaseComponent {
  static override readonly type = 'CardUI';
  content!: Node;
  cardBack!: Node;
  iconLoader!: CardAssetLoader;
  /** shown for a card that the player doesn't have */
  notGet!: Node;
  tagNew!: Node;
  lbName!: Label;
  /** how many there are beyond the first */
  cardNumNode!: Node;
  lbCardNum!: Label;
  /** the frames, by `CardType` */
  viewStack!: ViewStack;
  /** the frames of normal cards, by their stars */
  frames: readonly Node[] = [];
  nameBg!: Sprite;
  nameOutLine!: Outline;
  stars: readonly Node[] = [];

  setData({ attr, count, isNew }: CardData): void {
    const isOwned = count > 0;
    this.setState(CARD_UI_STATE.FRONT);
    this.tagNew.active = isNew;
    this.iconLoader.assetPath = isOwned ? cardPath(attr.groupID, attr.cardID) : null;
    this.lbName.text = isOwned ? textOrKey(attr.cardName) : '?????';
    for (const [i, star] of this.stars.entries()) star.active = i < attr.starNum;
    for (const [i, frame] of this.frames.entries()) frame.active = i === attr.starNum - 1;
    this.lbCardNum.text = `+${count - 1}`;
    this.cardNumNode.active = count > 1;
    this.viewStack.currentViewStack = `${attr.cardType}`;
    this.notGet.active = !isOwned;
    this.nameBg.color = attr.ribbonColor;
    this.nameOutLine.color = attr.outLineColor;
  }
  setState(state: CARD_UI_STATE): void {
    this.content.active = state === CARD_UI_STATE.FRONT;
    this.cardBack.active = state === CARD_UI_STATE.BACK;
  }
}
