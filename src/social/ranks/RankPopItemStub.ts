/*
 * Keeps a place in the long list and passes its entry to whatever row is bound to it. Entry and
 * row may come in either order: the rankData setter and onBind both end in the same drawing, with
 * what is known by then.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import type { RankInfo } from '../../net/schema/gen/gamesrv.ts';
import type { ImageLoader } from '../../ui/pictures/ImageLoader.ts';
import type { RowPlace } from '../../ui/scroll/RowPool.ts';
import { showAvatar } from '../../ui/widgets/showAvatar.ts';
import type { RankPopItem } from './RankPopItem.ts';

/** Stands for a player in the long ranking. It loads his picture before a row shows it. */
export class RankPopItemStub extends BaseComponent implements RowPlace<RankPopItem> {
  static override readonly type = 'pop.RankPopItemStub';
  loader!: ImageLoader;
  row: RankPopItem | null = null;
  private entry: RankInfo | null = null;

  set rankData(entry: RankInfo) {
    this.entry = entry;
    this.onBind(this.row);
  }
  onBind(row: RankPopItem | null): void {
    this.row = row;
    if (this.entry) row?.setData(this.entry);
    // Called with no row as well, so that the entry reaches the loader before a row is bound.
    showAvatar(this.loader, row?.spAvatar, this.entry);
  }
  protected override onDestroy(): void {
    super.onDestroy();
    this.row = null;
  }
}
