import type { UniProp } from '../../net/schema/gen/gamesrv.ts';

/** A title for collecting a number of the main board's things. */
export class GalleryTotalCheckData {
  /** enough have been collected */
  checked = false;
  /** its reward is claimed */
  got = false;
  reward: UniProp | undefined;

  constructor(readonly count: number) {}

  get hasReward(): boolean {
    return this.checked && !this.got;
  }
}
