/*
 * Shows the rank reached in one ranking together with its rewards, and reports back whether the
 * player claimed. onInit() fills the title, reward cells and rank from the RankReward passed as
 * param, with the button disabled; onOpened() enables it, and claim() records the answer in
 * resultData before closing. The in and out animations are the first and second clip of the
 * Animation component, chosen by position.
 */
import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import type { Label } from '../../engine/Label.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import type { Node } from '../../engine/Node.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { PopupOpenData } from '../../ui/popups/PopupOpenOptions.ts';
import type { ViewStack } from '../../ui/views/ViewStack.ts';
import { RewardItem } from '../../wallet/rewards/RewardItem.ts';
import type { RankReward } from './ActBoardModule.ts';
import { RANKING, rankingNames } from './rankings.ts';

/** the last rank that gets the great view */
const TOP = 3;

/** What the player's rank in one of the two rankings brings, when the fair is over. */
export class ActBoardResultPop extends BasePop {
  static override readonly type = 'pop.ActBoardResultPop';
  lbTitle!: Label;
  /** "top3" or "other" */
  viewStack!: ViewStack;
  rankLabel1!: Label;
  rankLabel2!: Label;
  rankLabel3!: Label;
  boxRewardsLayout!: Node;
  /**
   * The list may grow: onInit() clones the first cell when there are more rewards than cells, so
   * at least one must be there from the start.
   */
  rewardItems!: RewardItem[];
  btnClaim!: Button;

  protected override onLoad(): void {
    super.onLoad();
    this.btnClaim.node.on('click', this.claim, this);
  }
  override onInit(data?: PopupOpenData | null): void {
    super.onInit(data);
    // Stays null unless claim() runs, which tells a claim from another way of closing.
    this.resultData = null;
    this.btnClaim.interactable = false; // until it's open: it comes by itself, under a finger that may be tapping
    const result = data?.param as RankReward;
    const isRoom = !!result.IsRoomRankReward;
    this.lbTitle.text = textOf(rankingNames[isRoom ? RANKING.ROOM : RANKING.GLOBAL]);
    // Clones stay in the list, so on another opening all cells are hidden before the needed ones
    // are shown.
    for (const cell of this.rewardItems) cell.node.active = false;
    if (!result.HasReward) return;

    for (const [i, reward] of (isRoom ? result.MyRankReward : result.MyGlobalRankReward).entries()) {
      this.rewardItems[i] ??= this.boxRewardsLayout.add(this.rewardItems[0]!.node.clone()).getComponent(RewardItem)!;
      const cell = this.rewardItems[i]!;
      cell.node.name = `reward_item${i + 1}`;
      cell.node.active = true;
      cell.setUniProp(reward);
    }
    const rank = isRoom ? result.MyRank : result.MyGlobalRank;
    // Rank 3 still gives 'top3', rank 4 gives 'other'. All three labels get the number, whichever
    // view is shown.
    this.viewStack.currentViewStack = rank <= TOP ? 'top3' : 'other';
    for (const label of [this.rankLabel1, this.rankLabel2, this.rankLabel3]) label.text = `${rank}`;
  }

  override onOpened(): void {
    this.btnClaim.interactable = true;
  }

  override onPlayInAnimation(): Promise<unknown> {
    return this.play(0, 'in');
  }
  override onPlayOutAnimation(): Promise<unknown> {
    return this.play(1, 'out');
  }
  private async play(place: number, name: string): Promise<void> {
    const animation = this.getOrAddComponent(Animation);
    const clip = Object.values(animation.clips)[place];
    // With no clip at that place the promise resolves without any motion.
    if (clip) await animation.playAsync(clip, name);
  }

  private claim(): void {
    playSound(AudioName.BUTTON_CLICK);
    this.btnClaim.interactable = false;
    this.resultData = { claimReward: true };
    this.close();
  }
}
