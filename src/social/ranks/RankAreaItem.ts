/*
 * Shows one region with its rank, stars and name. The same row serves the podium, the long list
 * and the player's own region in RankPop.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Label } from '../../engine/Label.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import { CNRegion } from '../../net/schema/enums.ts';
import type { AreaRankInfo } from '../../net/schema/gen/gamesrv.ts';
import { regionName } from './regionNames.ts';

const MEDALS = ['rank/1', 'rank/2', 'rank/3'] as const;

/** A region in their ranking. */
export class RankAreaItem extends BaseComponent {
  static override readonly type = 'pop.RankAreaItem';
  lbRankNum!: Label;
  /** the medal of the best three */
  spRankNum!: Sprite;
  lbStarNum!: Label;
  lbName!: Label;

  /**
   * Null clears the row to the rank '-', 0 stars and the unknown region.
   */
  setData(area: AreaRankInfo | null): void {
    const { Rank, Star, AreaID } = area ?? { Rank: 0, Star: 0, AreaID: CNRegion.REGION_UNKNOWN };
    // Rank 1 takes MEDALS[0] and rank 3 MEDALS[2]; ranks 4, 0 and -1 find nothing and show the
    // label instead, the last two as '-'.
    const medal = MEDALS[Rank - 1];
    this.spRankNum.node.active = !!medal;
    this.lbRankNum.node.active = !medal;
    if (medal) this.spRankNum.frame = medal;
    this.lbRankNum.text = Rank > 0 ? `${Rank}` : '-';
    this.lbStarNum.text = `${Math.max(0, Star)}`;
    this.lbName.text = regionName(AreaID);
  }
}
