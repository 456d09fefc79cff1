/*
 * Shows one thing with its level and reward, and claims that reward on a tap. setThing has to come
 * before setStatus, which ends in refresh. A claim goes through the gallery module, marks the
 * shared GalleryThing as claimed, starts the flight of the currency and then refreshes the
 * element.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import { PROPERTY_LEVEL } from '../../core/PROPERTY_LEVEL.ts';
import { services } from '../../core/services.ts';
import type { Node } from '../../engine/Node.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import { GalleryRewardType } from '../../net/schema/enums.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import { collect } from './collect.ts';
import type { GalleryThing } from './GalleryThing.ts';

/**
 * What a place in a line holds: VALID is a collected thing, INVALID no thing at all.
 */
export enum GALLERY_DETAIL_THING_STATUS {
  VALID = 0,
  /** not collected yet */
  TODO = 1,
  INVALID = 2,
}

/** A thing of a category, and what it pays once it is collected. */
export class GalleryDetailElement extends BaseComponent {
  static override readonly type = 'ui.GalleryDetailElement';
  /** the thing with its level */
  reward!: RewardItem;
  /** from the thing before, if there is one in its line */
  arrow: Node | null = null;
  /** the thing's picture */
  thing!: Sprite;
  rewawrdNode!: Node;
  getBtn!: ButtonFixed;
  prop!: RewardItem;
  private gThing: GalleryThing | null = null;

  protected onLoad(): void {
    this.getBtn.node.on('click', this.claim, this);
  }
  setThing(gThing: GalleryThing): void {
    this.gThing = gThing;
    const { id, level, reward } = gThing.attr;
    this.reward.setThing(id, level);
    if (reward) this.prop.setProperty(reward.ID, PROPERTY_LEVEL.ICON, reward.Num);
  }
  setStatus(status: GALLERY_DETAIL_THING_STATUS): void {
    this.node.active = status !== GALLERY_DETAIL_THING_STATUS.INVALID;
    // Follows the node, so that no arrow points at an empty place.
    if (this.arrow) this.arrow.active = this.node.active;
    this.thing.grayscale = status !== GALLERY_DETAIL_THING_STATUS.VALID;
    this.refresh();
  }
  private refresh(): void {
    // A place without a thing has no reward to show.
    this.rewawrdNode.active = this.gThing?.hasReward ?? false;
  }

  private async claim(): Promise<void> {
    const { getBtn, gThing, node } = this;
    const { attr } = gThing!;
    // Locked until the claim has ended, so that a second tap can't send it again.
    getBtn.interactable = false;
    const { GalleryRewardTypeThing } = GalleryRewardType;
    await services.moduleManager.galleryModule.claimReward(GalleryRewardTypeThing, attr.id, (reply) => {
      // Reached only when the server has granted the claim. From here on hasReward is false, so
      // the refresh below hides the reward; after a refusal it stays and can be claimed again.
      gThing!.got = true;
      // Not awaited, so the reward disappears while the currency is still flying.
      collect(reply, node, attr.reward!.ID);
    });
    // The popup may have closed and destroyed this element while the claim was under way.
    if (!this.isValid) return;
    getBtn.interactable = true;
    this.refresh();
  }
}
