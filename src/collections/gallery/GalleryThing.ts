import type { ThingAttr } from '../../board/kinds/ThingAttr.ts';
import { ThingManualUnlockStatus } from '../../net/schema/enums.ts';

/** A kind of thing in the gallery. */
export class GalleryThing {
  /** its category belongs to a group */
  inbook = false;
  /** its reward is claimed */
  got = false;

  constructor(readonly attr: ThingAttr) {}

  get isCollected(): boolean {
    return this.attr.galleryStatus === ThingManualUnlockStatus.Unlocked;
  }
  get hasReward(): boolean {
    return this.inbook && this.isCollected && !this.got;
  }
}
