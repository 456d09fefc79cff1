/*
 * Fills one row of a ranking from a player's entry: rank, score, name, frame and the rewards for
 * that rank. The entry comes from the caller, while the rewards are looked up in the memorial
 * module, in the room's table or the global one.
 */
import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Picture, Sprite } from '../../engine/Sprite.ts';
import type { ActBoardRoomRankInfo } from '../../net/schema/gen/gamesrv.ts';
import type { PlayerAvatarFrame } from '../../ui/pictures/PlayerAvatarFrame.ts';
import type { SizeLimitedScaler } from '../../ui/SizeLimitedScaler.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';

/** A player in a ranking, with what his rank brings. */
export class ActBoardRankItem extends BaseComponent {
  static override readonly type = 'pop.ActBoardRankItem';
  slsAvatar!: SizeLimitedScaler;
  avatarFrame: PlayerAvatarFrame | null = null;
  lbRankNum!: Label;
  spTopRank!: Sprite;
  lbScoreNum!: Label;
  lbNick!: Label;
  /** for the first ranks */
  topRankNumSpriteFrames: readonly Picture[] = [];
  rewardItems: readonly RewardItem[] = [];
  private entry: ActBoardRoomRankInfo | null = null;

  setData(entry: ActBoardRoomRankInfo | null, isRoomRank: boolean): void {
    // Compares the object and not its contents, so an entry changed in place isn't drawn again.
    // Neither is the same entry with another isRoomRank.
    if (entry === this.entry) return;
    this.entry = entry;
    // Null leaves the old texts standing but forgets the entry, so setting the former one again
    // does redraw the row.
    if (!entry) return;
    const { rank, score, name, avatarframe } = entry;
    // Ranks count from 1 and pictures from 0. With three pictures, rank 3 takes index 2, while
    // rank 4 finds none and is written as a number.
    const top = this.topRankNumSpriteFrames[rank - 1];
    this.spTopRank.node.active = !!top;
    this.lbRankNum.node.active = !top;
    if (top) this.spTopRank.frame = top;
    else this.lbRankNum.text = `${rank}`;
    if (this.avatarFrame) this.avatarFrame.avatarFrameID = avatarframe;
    this.lbScoreNum.text = `${score}`;
    this.lbNick.text = name;

    const { globalRankRewards, roomRankRewards } = services.moduleManager.actBoardModule;
    // A rank without rewards gives an empty list, which hides all the cells.
    const rewards = (isRoomRank ? roomRankRewards : globalRankRewards)[rank]?.Reward ?? [];
    // Walks the cells and not the rewards, so spare cells are hidden and rewards beyond the last
    // cell aren't shown.
    for (const [i, cell] of this.rewardItems.entries()) {
      cell.node.active = !!rewards[i];
      if (rewards[i]) cell.setUniProp(rewards[i]);
    }
  }
}
