/*
 * Draws one group as a tile, claims its stars and opens its page. The line sets by setStatus what
 * the tile shows; setGroup writes what stays the same for the group, and renew what changes with
 * counts and claims. renew, open and claim all need the group to be set before.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import { GalleryRewardType, PropertyType } from '../../net/schema/enums.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import type { ProgressWithNum } from '../../ui/progress/ProgressWithNum.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import { collect } from './collect.ts';
import type { ThingClassGroup } from './ThingClassGroup.ts';

/**
 * Chooses between the tile's two faces. INVALID switches both off but leaves the tile's own node
 * as it is.
 */
export enum GALLERY_THING_CLASS_STATUS {
  VALID = 0,
  /** in place of groups that are still to come */
  TODO = 1,
  INVALID = 2,
}

/** A group of the gallery among the others. */
export class GalleryThingClass extends BaseComponent {
  static override readonly type = 'ui.GalleryThingClass';
  className!: Label;
  classIcon!: RewardItem;
  progress!: ProgressWithNum;
  validNode!: Node;
  todoNode!: Node;
  /** covers the picture until something of the group is there */
  mask!: Node;
  full!: Node;
  dot!: Node;
  /** its node is the picture, which goes along to the group's own page */
  detail!: ButtonFixed;
  get!: ButtonFixed;
  star!: Label;
  starNode!: Node;
  private group!: ThingClassGroup;

  protected onLoad(): void {
    this.detail.node.on('click', this.open, this);
    this.get.node.on('click', this.claim, this);
  }
  setStatus(status: GALLERY_THING_CLASS_STATUS): void {
    this.validNode.active = status === GALLERY_THING_CLASS_STATUS.VALID;
    this.todoNode.active = status === GALLERY_THING_CLASS_STATUS.TODO;
  }
  setGroup(group: ThingClassGroup): void {
    this.group = group;
    this.className.text = group.name;
    this.classIcon.setThing(group.icon, 1, true);
    this.star.text = `+${group.star}`;
    this.renew();
  }

  /**
   * Two kinds of reward show here: the dot stands for single things, the get button for the
   * group's stars. At 5 of 5 with the stars unclaimed the button takes the place of the progress
   * bar; after the claim the bar is back and the star is gone. The full mark waits until the dot
   * is out.
   */
  renew(): void {
    const { cur, got, hasClassReward, hasReward, isComplete, total } = this.group;
    this.mask.active = !cur;
    this.dot.active = !!cur && hasClassReward;
    this.full.active = isComplete && !this.dot.active;
    this.get.node.active = hasReward;
    this.progress.set(cur, total);
    this.progress.node.active = !hasReward;
    this.starNode.active = !(isComplete && got);
  }

  private open(): void {
    // A clone, because the tile keeps its own picture and the popup destroys the one it got when
    // it closes.
    const param = { group: this.group, icon: this.detail.node.clone() };
    services.popupManager?.open(PopupId.GALLERY_DETAIL, { data: { param } });
  }
  private async claim(): Promise<void> {
    const { get, group, star } = this;
    const { dataManager, moduleManager } = services;
    // Read before the claim, since collect books the new amount and starProgress is to get the old
    // one.
    const stars = dataManager.property.star;
    get.interactable = false;
    const { GalleryRewardTypeCategory } = GalleryRewardType;
    await moduleManager.galleryModule.claimReward(GalleryRewardTypeCategory, group.id, async (reply) => {
      group.got = true;
      // Started before renew, which hides the star's node, and awaited after it, so that the tile
      // changes at once and not only when the stars have landed.
      const landed = collect(reply, star.node, PropertyType.Star);
      this.renew();
      await landed;
      services.propertyUI?.starProgress(stars);
    });
    // claimReward waits for the callback, so the button stays locked until the stars have landed.
    // By then the popup may be gone.
    if (this.isValid) get.interactable = true;
  }
}
