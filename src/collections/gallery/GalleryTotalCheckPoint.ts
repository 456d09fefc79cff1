/*
 * Shows one collector's title with its count and avatar frame, and claims that frame.
 * setCheckPoint must come first, as refresh and claim read the point it stores. That point belongs
 * to the module, so a claim marked on it also counts for the module's hasReward.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import { GalleryRewardType } from '../../net/schema/enums.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { type TextPair, textOf } from '../../ui/i18n/textOf.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import type { GalleryTotalCheckData } from './GalleryTotalCheckData.ts';

/**
 * Found by position, so the order must be that of the module's check points, with a title for
 * each.
 */
const TITLES: readonly TextPair[] = [
  ['入门收藏家', 'Novice Collector'],
  ['专业收藏家', 'Expert Collector'],
  ['大师收藏家', 'Master Collector'],
];

/** A collector's title, and the frame that comes with it. */
export class GalleryTotalCheckPoint extends BaseComponent {
  static override readonly type = 'ui.GalleryTotalCheckPoint';
  get!: ButtonFixed;
  light!: Node;
  hook!: Node;
  lock!: Node;
  title!: Label;
  pointCount!: Label;
  frame!: RewardItem;
  /**
   * Counts from 0, unlike the server.
   */
  private position = 0;
  private point!: GalleryTotalCheckData;

  protected onLoad(): void {
    this.get.node.on('click', this.claim, this);
  }
  setCheckPoint(position: number, point: GalleryTotalCheckData): void {
    this.position = position;
    this.point = point;
    this.title.text = textOf(TITLES[position]!);
    this.pointCount.text = `${point.count}`;
  }
  /**
   * A point goes through three looks: the lock below its count, the light and the button once it
   * is reached, the hook once it is claimed.
   */
  refresh(): void {
    const { checked, got, hasReward, reward } = this.point;
    // The reward is known only after the server's config has come; until then the frame stays as
    // it is.
    if (reward) this.frame.setAvatarFrame(reward.ID);
    this.get.node.active = hasReward;
    this.light.active = hasReward;
    this.hook.active = got;
    this.lock.active = !checked;
  }

  private async claim(): Promise<void> {
    const { get, point, position } = this;
    get.interactable = false;
    const { GalleryRewardTypeTotal } = GalleryRewardType;
    // Position 0 is claimed as Index 1, the same shift by which the module reads the status.
    await services.moduleManager.galleryModule.claimReward(GalleryRewardTypeTotal, position + 1, async (reply) => {
      // Set before the animation, so that a refresh during it already shows the title as claimed.
      point.got = true;
      await services.effectLayer?.playCommonRewardCS(reply);
    });
    if (!this.isValid) return;
    get.interactable = true;
    this.refresh();
  }
}
