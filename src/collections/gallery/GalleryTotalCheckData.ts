import type { UniProp } from '../../net/schema/gen/gamesrv.ts';

/** A title for so many things of the main board. */
export class GalleryTotalCheckData {
  /** so many have been collected */
  checked = false;
  /** its reward is claimed */
  got = false;
  reward: UniProp | undefined;

  constructor(readonly count: number) {}

  get hasReward(): boolean {
    return this.checked && !this.got;
  }
}
