/*
 * Fills one row of the ranking of players with place, stars, name and avatar frame. setData copies
 * an entry into the labels and keeps it, so that the same object handed in again costs nothing.
 * The picture is not loaded here: RankPopItemStub passes spAvatar on to showAvatar.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { RankInfo } from '../../net/schema/gen/gamesrv.ts';
import type { PlayerAvatarFrame } from '../../ui/pictures/PlayerAvatarFrame.ts';
import type { SizeLimitedScaler } from '../../ui/SizeLimitedScaler.ts';

/** the last rank that is told */
const LAST = 1000;

/** A player in the ranking of all. */
export class RankPopItem extends BaseComponent {
  static override readonly type = 'pop.RankPopItem';
  spAvatar!: SizeLimitedScaler;
  avatarFrame!: PlayerAvatarFrame;
  lbRankNum!: Label;
  lbStarNum!: Label;
  lbNick!: Label;
  /** stands for a rank that is too far behind */
  outOfRankNode: Node | null = null;
  private entry: RankInfo | null = null;

  setData(entry: RankInfo): void {
    // Compared by identity: an entry that was changed in place and is passed again is not redrawn,
    // so new values need a new object.
    if (entry === this.entry) return;
    this.entry = entry;
    this.lbRankNum.text = `${entry.rank}`;
    this.lbStarNum.text = `${entry.star}`;
    this.lbNick.text = entry.name;
    this.avatarFrame.avatarFrameID = entry.avatarframe;
    // playerRow gives this node to the player's own row alone; other rows stop here and keep
    // showing their number.
    if (!this.outOfRankNode) return;
    // One of the two is active at a time: 1000 still shows as a number, 1001 shows the node
    // instead.
    this.outOfRankNode.active = entry.rank > LAST;
    this.lbRankNum.node.active = entry.rank <= LAST;
  }
}
