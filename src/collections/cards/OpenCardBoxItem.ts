/*
 * Shows a waiting box's picture and lets it vanish by shrinking its width to nothing. The full
 * width is remembered so that `reset` can bring the item back for another use.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import { stopTweens, tween } from '../../engine/motion/Tween.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import { boxPicture } from '../../wallet/rewards/pictures.ts';

const SHRINKS = 0.1;

/** A box that waits to be opened. */
export class OpenCardBoxItem extends BaseComponent {
  static override readonly type = 'OpenCardBoxItem';
  icon!: Sprite;
  private width = 0;

  protected onLoad(): void {
    // Measured only while still 0, so a width that is already known is not replaced by a shrunken
    // one.
    this.width ||= this.node.width;
  }
  setIconByImgID(image: number): void {
    const frame = boxPicture(image);
    if (frame) this.icon.frame = frame;
    else this.logger.error('load box icon fail. imgID:', image);
  }
  playHideAnim(): void {
    stopTweens(this.node);
    this.icon.node.active = false;
    tween(this.node).to(SHRINKS, { width: 0 }, { easing: 'linear' }).start();
  }
  reset(): void {
    // A shrink still running would go on pulling the restored width to 0.
    stopTweens(this.node);
    this.width ||= this.node.width;
    this.node.width = this.width;
    this.icon.node.active = true;
  }
}
