/*
 * Fills the views of RankPop with the ranking of the players, which RankModule has sorted and
 * numbered before its event brings it. RankPop creates one of these, hands it the data through
 * fill, calls refresh once the list's box may be visible, and destroys it with itself. The podium
 * and the rows of the list read the same array, so the best three appear in both.
 */
import type { RankInfo } from '../../net/schema/gen/gamesrv.ts';
import { ImageLoader } from '../../ui/pictures/ImageLoader.ts';
import { PlayerAvatarFrame } from '../../ui/pictures/PlayerAvatarFrame.ts';
import { SizeLimitedScaler } from '../../ui/SizeLimitedScaler.ts';
import { RowPool } from '../../ui/scroll/RowPool.ts';
import { showAvatar } from '../../ui/widgets/showAvatar.ts';
import type { RankPop } from './RankPop.ts';
import { RankPopItem } from './RankPopItem.ts';
import { RankPopItemStub } from './RankPopItemStub.ts';

/** The ranking of all players: the best three on their podium, everybody in a list, and the player below it. */
export class GlobalRanks {
  private readonly list: RowPool<RankPopItem, RankPopItemStub>;

  constructor(private readonly popup: RankPop) {
    const { svGlobalRank, globalRankPrefab, globalRankStubPrefab } = popup;
    this.list = new RowPool(
      svGlobalRank,
      () => globalRankStubPrefab.build().getComponent(RankPopItemStub)!,
      () => globalRankPrefab.build().getComponent(RankPopItem)!,
      [svGlobalRank.content.children[0]!], // the podium
    );
  }

  fill(best: readonly RankInfo[], own: RankInfo | undefined): void {
    const { popup, list } = this;
    for (const [i, [loader, nick]] of [
      [popup.loaderAvatar1st, popup.lbNick1st] as const,
      [popup.loaderAvatar2nd, popup.lbNick2nd] as const,
      [popup.loaderAvatar3rd, popup.lbNick3rd] as const,
    ].entries()) {
      // With fewer than three players the places left over lose their picture and their name, so
      // nothing stays from an earlier filling.
      const entry = best[i];
      loader.node.active = !!entry;
      nick.text = entry?.name ?? '';
      if (!entry) continue;
      showAvatar(loader, loader.node.findComponent(SizeLimitedScaler), entry);
      loader.node.findComponent(PlayerAvatarFrame)!.avatarFrameID = entry.avatarframe;
    }
    // The length comes first: the loop below takes an entry for each place by its index and relies
    // on there being no more places than entries.
    list.length = best.length;
    for (const [i, place] of list.places.entries()) place.rankData = best[i]!;

    const row = popup.globalSelfRankRow;
    // Without an own entry the row is hidden and keeps its old content.
    row.node.active = !!own;
    if (!own) return;
    row.setData(own);
    showAvatar(row.node.getComponent(ImageLoader)!, row.spAvatar, own);
  }
  refresh(): void {
    this.list.refresh();
  }
  destroy(): void {
    this.list.destroy();
  }
}
