import { Logger } from '../../core/Logger.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { CNRegion } from '../../net/schema/enums.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import { RowPool } from '../../ui/scroll/RowPool.ts';
import { RankAreaItem } from './RankAreaItem.ts';
import { RankAreaItemStub } from './RankAreaItemStub.ts';
import type { AreaRankData } from './RankModule.ts';
import type { RankPop } from './RankPop.ts';
import { showTimeLeft } from './showTimeLeft.ts';

/** The ranking of the regions with the time that is left, and the ways to the player's card and to the rewards. */
export class AreaRanks {
  private readonly logger = new Logger('RankPop');
  private readonly list: RowPool<RankAreaItem, RankAreaItemStub>;
  private readonly top: readonly RankAreaItem[];
  /** what the player's card and the rewards are opened with; null until there is a ranking */
  private card: PopupOpenData | null = null;
  private rewards: PopupOpenData | null = null;
  private endTime = 0;
  /** while a period is settled, in seconds: how long it has been, and after how many the ranking is asked for again */
  private settling = { seconds: 0, limit: 1 };

  constructor(
    private readonly popup: RankPop,
    private readonly reload: () => void,
  ) {
    const { svAreaRank, areaRankPrefab, areaRankStubPrefab } = popup;
    this.top = [popup.areaRankRow1st, popup.areaRankRow2nd, popup.areaRankRow3rd];
    this.list = new RowPool(
      svAreaRank,
      () => areaRankStubPrefab.build().getComponent(RankAreaItemStub)!,
      () => areaRankPrefab.build().getComponent(RankAreaItem)!,
      this.top.map(({ node }) => node),
    );
    popup.btnAreaChange.node.on('click', this.openCard, this);
    popup.btnAreaReward.node.on('click', this.openRewards, this);
  }

  fill([areas, own, areaId, nextAreaId, areaCanChange, contribution, ...rewards]: AreaRankData): void {
    const [propertyReward, itemReward, endTime] = rewards;
    this.card = { areaId, nextAreaId, areaCanChange, contribution };
    this.rewards = { propertyReward, itemReward, endTime };
    this.endTime = endTime;
    for (const [i, row] of this.top.entries()) {
      row.node.active = !!areas[i];
      if (areas[i]) row.setData(areas[i]);
    }
    const others = areas.slice(this.top.length);
    this.list.length = others.length;
    for (const [i, place] of this.list.places.entries()) place.rankData = others[i]!;
    this.popup.areaSelfRankRow.setData(own);
  }
  refresh(): void {
    this.list.refresh();
  }
  destroy(): void {
    this.list.destroy();
  }

  /** Every second. A period that is over is settled, and its successor asked for after ever longer pauses. */
  tick(): void {
    const { lbInSettle, lbRemainTime } = this.popup;
    if (showTimeLeft(this.endTime, lbRemainTime, lbInSettle)) {
      this.settling = { seconds: 0, limit: 1 };
      return;
    }
    const { seconds, limit } = this.settling;
    this.settling = { seconds: seconds + 1, limit };
    if (seconds + 1 <= limit) return;
    this.settling = { seconds: 0, limit: limit + 1 };
    this.logger.info('retry refresh area rank data..');
    this.reload();
  }

  private openCard(): void {
    if (!this.card) return;
    services.popupManager?.open(PopupId.RANK_MY_CARD, {
      data: this.card,
      onResult: (region) => region && this.changed(region as CNRegion),
    });
  }
  /** The player has chosen a region. His first one counts at once, any other from the next period on. */
  private changed(region: CNRegion): void {
    const { ownArea } = services.rankModule; // he may have chosen twice, and then the result isn't his first
    if (this.card?.areaId === CNRegion.REGION_UNKNOWN) this.popup.areaSelfRankRow.setData(ownArea);
    this.card = { ...this.card, areaId: ownArea.AreaID, nextAreaId: region };
  }
  private openRewards(): void {
    if (this.rewards) services.popupManager?.open(PopupId.RANK_REWARD, { data: this.rewards });
  }
}
