/*
 * Fills one cell with any kind of reward or price, using only the parts that the prefab supplied.
 * setUniProp picks a setter by the record's Type; each setter first calls clear(), so the last
 * reward's pictures go, then fills the part for its own kind. The background and the info button
 * can be set before the component loads, because their state is kept in flags that onLoad applies
 * again. A click on the info button reads thingId first and falls back on the record kept by
 * setUniProp.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import { Formatter } from '../../core/Formatter.ts';
import { PopupId } from '../../core/PopupId.ts';
import { PROPERTY_LEVEL } from '../../core/PROPERTY_LEVEL.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { Picture, Sprite } from '../../engine/Sprite.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { type PropertyType, UniPropType } from '../../net/schema/enums.ts';
import type { UniProp } from '../../net/schema/gen/gamesrv.ts';
import type { PlayerAvatarFrame } from '../../ui/pictures/PlayerAvatarFrame.ts';
import { boxPicture, propPicture } from './pictures.ts';

/** Any reward or price in one cell. A prefab gives the parts that it needs. */
export class RewardItem extends BaseComponent {
  static override readonly type: string = 'ui.RewardItem';
  thing: Sprite | null = null;
  property: Sprite | null = null;
  /** what activities count, pet skins and card boxes */
  actProp: Sprite | null = null;
  avatarFrame: PlayerAvatarFrame | null = null;
  suitProp: Sprite | null = null;
  count: Label | null = null;
  /** {0} stands for the amount */
  countFormat = '{0}';
  bg: Node | null = null;
  /** shown with its parent */
  info: Button | null = null;
  reward_name: Label | null = null;
  /** whose page of the book the info button opens, 0 for none */
  private thingId = 0;
  /** what it tells of otherwise */
  private prop: UniProp | null = null;
  /**
   * Starts false, so onLoad hides a background that showBg() has not asked for.
   */
  private hasBg = false;
  private hasInfo = false;

  protected onLoad(): void {
    // it may have been filled before it is shown
    this.showBg(this.hasBg);
    this.bindInfo(this.hasInfo);
  }

  /**
   * A Type without a branch here, such as a card, leaves the pictures and the amount as they were,
   * since clear() runs inside the setters.
   */
  setUniProp(prop: UniProp, hideAmount = false): void {
    const { Type, ID, Num, ImageID } = prop;
    // clear() leaves this record alone, so a later click on a box or a suit can still find it.
    this.prop = prop;
    // The setters are called through this, so the overrides of setThing and setActProp in
    // MakeUpRewardItem take part here too.
    if (Type === UniPropType.UniPropTypeThing) this.setThing(ID, Num, hideAmount);
    else if (Type === UniPropType.UniPropTypeProperty) this.setProperty(ID, PROPERTY_LEVEL.POP, Num);
    else if (Type === UniPropType.UniPropTypeAct) this.setActProp(ID, ImageID, Num, hideAmount);
    else if (Type === UniPropType.UniPropAvatarFrame) this.setAvatarFrame(ID);
    else if (Type === UniPropType.UniPropDressSuit) this.setDressSuit(ID, Num, hideAmount);
    else if (Type === UniPropType.UniPropTypeBox) this.setPropBox(ImageID || 1, Num);
    else if (Type === UniPropType.UniPropTypePetSkin) this.setPetSkin(ID, ImageID, Num, hideAmount);
  }

  setSpriteFrame(picture: Picture): void {
    this.clear();
    if (this.thing) this.thing.frame = picture;
  }
  setThing(id: number, amount = 1, hideAmount = false): void {
    this.clear();
    const { dataManager } = services;
    const attr = dataManager.findThingAttr(id);
    // Not awaited: the amount and the name below are set without waiting for the picture.
    if (this.thing) dataManager.changeThingIconAsync(this.thing, id);
    if (!attr) return;
    this.setAmount(amount, hideAmount);
    this._showInfo(id);
    if (!this.reward_name) return;
    this.reward_name.node.active = true;
    this.reward_name.text = attr.descTitle ?? '';
  }
  setProperty(type: PropertyType, level: PROPERTY_LEVEL, amount: number, hideAmount = false): void {
    this.clear();
    if (this.property) services.dataManager.changeProperty(this.property, type, level);
    this.setAmount(amount, hideAmount);
    this._hideInfo();
    if (this.reward_name) this.reward_name.text = services.dataManager.property.propertyName(type);
  }
  setActProp(id: number, image: number, amount = 1, hideAmount = false): void {
    this.showProp(UniPropType.UniPropTypeAct, id, image, amount, hideAmount);
  }
  /**
   * The amount is hidden by default here, unlike in the other setters; setUniProp passes its own
   * value, so the default counts only for direct calls.
   */
  setPetSkin(id: number, image = 1, amount = 1, hideAmount = true): void {
    this.showProp(UniPropType.UniPropTypePetSkin, id, image, amount, hideAmount);
  }
  /**
   * Activity props and pet skins share one sprite. The type goes into the picture's path, so equal
   * ids of the two kinds lead to different pictures; a path that is not found gives null and an
   * empty sprite.
   */
  private showProp(type: UniPropType, id: number, image: number, amount: number, hideAmount: boolean): void {
    this.clear();
    if (this.actProp) {
      this.actProp.node.active = true;
      this.actProp.frame = propPicture(type, id, image);
    }
    this.setAmount(amount, hideAmount);
    this._hideInfo();
  }
  setPropBox(image: number, amount = 1, hideAmount = false): void {
    this.clear();
    if (this.actProp) this.actProp.frame = boxPicture(image);
    this.setAmount(amount, hideAmount);
    // thingId is still 0 after clear(), so the click goes on to the kept record and opens the
    // pop-up for boxes.
    this.bindInfo(true);
  }
  setAvatarFrame(id: number): void {
    this.clear();
    if (!this.avatarFrame) return;
    // clear() switches this node off, so it has to be switched on again for each frame.
    this.avatarFrame.node.active = true;
    this.avatarFrame.avatarFrameID = id;
  }
  setDressSuit(id: number, amount: number, hideAmount = false): void {
    this.clear();
    if (this.suitProp) {
      this.suitProp.frame = propPicture(UniPropType.UniPropDressSuit, id);
      // without a number below it, it takes the whole cell
      Object.assign(this.suitProp.node, hideAmount ? { y: 10, scale: 1.1 } : { y: 0, scale: 1 });
    }
    this.setAmount(amount, hideAmount);
    // As with a box, no thing id is set, and the click opens the dress-up pop-up from the kept
    // record.
    this.bindInfo(true);
  }

  /**
   * Sprites are emptied but stay active, while the avatar frame is hidden as a whole node. Setting
   * thingId to 0 keeps a click from opening the page of the thing shown before; setThing must
   * therefore call this before _showInfo, not after.
   */
  clear(): void {
    for (const sprite of [this.thing, this.property, this.actProp, this.suitProp]) if (sprite) sprite.frame = null;
    if (this.avatarFrame) this.avatarFrame.node.active = false;
    if (this.count) this.count.text = '';
    this.thingId = 0;
  }
  showBg(on = true): void {
    this.hasBg = on;
    if (this.bg) this.bg.active = on;
  }
  private setAmount(amount: number, isHidden: boolean): void {
    if (!this.count) return;
    // The text is written even when the node is hidden, and a later visible amount switches the
    // node on again.
    this.count.node.active = !isHidden;
    this.count.text = Formatter.formatText(this.countFormat, amount);
  }

  // ---- the info button

  _showInfo(id: number): void {
    // 0 stands for no thing, so such an id neither becomes a target nor changes the button.
    if (id <= 0) return;
    this.thingId = id;
    this.bindInfo(true);
  }
  _hideInfo(): void {
    this.thingId = 0;
    this.bindInfo(false);
  }
  private bindInfo(on: boolean): void {
    // Noted before the check below, so that onLoad can repeat the call with the same state. The
    // button's node needs a parent, because the parent is what gets shown or hidden; off() is
    // given the same handler and target as on().
    this.hasInfo = on;
    if (!this.info) return;
    this.info.node.parent!.active = on;
    if (on) this.info.node.on('click', this._onInfoClick, this);
    else this.info.node.off('click', this._onInfoClick, this);
  }
  _onInfoClick(): void {
    // A thing wins over the record: setUniProp stores both for a thing, and the click then opens
    // its page of the book.
    if (this.thingId) services.bookModule.reInitialize(this.thingId, false);
    else if (this.prop) this._showPropInfo(this.prop);
  }
  /**
   * Only suits and boxes have a pop-up; for other kinds, or without a popup manager, nothing
   * happens.
   */
  _showPropInfo(prop: UniProp): void {
    const { popupManager } = services;
    if (prop.Type === UniPropType.UniPropDressSuit)
      popupManager?.open(PopupId.DRESS_UP_DES_POP, { data: { id: prop.ID } });
    else if (prop.Type === UniPropType.UniPropTypeBox)
      popupManager?.open(PopupId.CARD_BOX_INFO_POP, { data: { Prop: prop } });
  }
}
