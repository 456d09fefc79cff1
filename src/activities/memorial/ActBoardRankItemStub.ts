/*
 * Holds one entry's data for a ranking whose visible rows are lent out by a pool. Setting the
 * entry or being given a row both end in onBind, which draws the data into the row if there is
 * one.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import type { ActBoardRoomRankInfo } from '../../net/schema/gen/gamesrv.ts';
import type { ImageLoader } from '../../ui/pictures/ImageLoader.ts';
import type { RowPlace } from '../../ui/scroll/RowPool.ts';
import { showAvatar } from '../../ui/widgets/showAvatar.ts';
import type { ActBoardRankItem } from './ActBoardRankItem.ts';

/** Stands for one entry of a long ranking. It loads the player's picture, so a row never shows another's. */
export class ActBoardRankItemStub extends BaseComponent implements RowPlace<ActBoardRankItem> {
  static override readonly type = 'pop.ActBoardRankItemStub';
  loader!: ImageLoader;
  /**
   * Should be set before rankData, whose setter draws at once with this value when a row is there.
   */
  isRoomRank = false;
  row: ActBoardRankItem | null = null;
  private entry: ActBoardRoomRankInfo | null = null;

  get rankData(): ActBoardRoomRankInfo | null {
    return this.entry;
  }
  set rankData(entry: ActBoardRoomRankInfo | null) {
    this.entry = entry;
    this.onBind(this.row);
  }

  /**
   * A null row means that the place has lost its row; the entry is kept for the next one.
   */
  onBind(row: ActBoardRankItem | null): void {
    this.row = row;
    row?.setData(this.entry, this.isRoomRank);
    showAvatar(this.loader, row?.slsAvatar, this.entry);
  }
}
