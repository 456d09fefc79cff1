/*
 * Keeps a region's data for its place in the list, whether or not a row is bound to it.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import type { AreaRankInfo } from '../../net/schema/gen/gamesrv.ts';
import type { RowPlace } from '../../ui/scroll/RowPool.ts';
import type { RankAreaItem } from './RankAreaItem.ts';

/** Stands for a region in the long ranking. */
export class RankAreaItemStub extends BaseComponent implements RowPlace<RankAreaItem> {
  static override readonly type = 'pop.RankAreaItemStub';
  row: RankAreaItem | null = null;
  private area: AreaRankInfo | null = null;

  /**
   * Data may come before the row or after it; going through onBind shows it in both cases.
   */
  set rankData(area: AreaRankInfo) {
    this.area = area;
    this.onBind(this.row);
  }
  onBind(row: RankAreaItem | null): void {
    this.row = row;
    row?.setData(this.area);
  }
}
