/*
 * Spreads a ranking over fixed rows for the first places, a pool for the rest and a separate row
 * for the player. fill() hands out new data, while refresh() and destroy() pass on to the pool and
 * are left to the owner to call. The ranking is expected in order, since entries are placed by
 * index and not by their own rank.
 */
import type { Prefab } from '../../engine/prefab.ts';
import type { ScrollView } from '../../engine/ui/ScrollView.ts';
import type { ActBoardRoomRankInfo } from '../../net/schema/gen/gamesrv.ts';
import { ImageLoader } from '../../ui/pictures/ImageLoader.ts';
import { RowPool } from '../../ui/scroll/RowPool.ts';
import { showAvatar } from '../../ui/widgets/showAvatar.ts';
import { ActBoardRankItem } from './ActBoardRankItem.ts';
import { ActBoardRankItemStub } from './ActBoardRankItemStub.ts';

interface Parts {
  readonly scroll: ScrollView;
  /** the rows of the first ranks, above all others */
  readonly top: readonly ActBoardRankItem[];
  /** the player's own, below the list */
  readonly own: ActBoardRankItem;
  readonly rowPrefab: Prefab;
  readonly placePrefab: Prefab;
}

/** One of the two rankings: the first places, all others, and the player. */
export class RankList {
  private readonly others: RowPool<ActBoardRankItem, ActBoardRankItemStub>;

  constructor(
    private readonly parts: Parts,
    private readonly isRoomRank: boolean,
  ) {
    const { scroll, top, rowPrefab, placePrefab } = parts;
    this.others = new RowPool(
      scroll,
      () => placePrefab.build().getComponent(ActBoardRankItemStub)!,
      () => rowPrefab.build().getComponent(ActBoardRankItem)!,
      top.map(({ node }) => node),
    );
  }

  /**
   * Without an own entry that row is hidden, and so is each top row the ranking is too short for.
   */
  fill(ranking: readonly ActBoardRoomRankInfo[], own: ActBoardRoomRankInfo | undefined): void {
    const { top, own: ownRow } = this.parts;
    for (const [i, row] of top.entries()) this.show(row, ranking[i]);
    this.show(ownRow, own);
    const others = ranking.slice(top.length);
    // Set before the places are walked, so that each finds its entry: 100 players with three top
    // rows leave 97, and the first place gets the fourth player.
    this.others.length = others.length;
    for (const [i, place] of this.others.places.entries()) {
      place.isRoomRank = this.isRoomRank;
      place.rankData = others[i]!;
    }
  }
  private show(row: ActBoardRankItem, entry: ActBoardRoomRankInfo | undefined): void {
    row.node.active = !!entry;
    if (!entry) return;
    row.setData(entry, this.isRoomRank);
    // Needs an ImageLoader on the row's node, next to the ActBoardRankItem.
    showAvatar(row.node.getComponent(ImageLoader)!, row.slsAvatar, entry);
  }

  /** Draws what can be seen, and no more. */
  refresh(): void {
    this.others.refresh();
  }
  destroy(): void {
    this.others.destroy();
  }
}
