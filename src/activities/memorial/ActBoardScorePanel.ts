/*
 * Keeps a score bar, the current level's rewards and a claim button in step with actBoardModule.
 * On enabling, it reads the score and level afresh and listens for two events: one sends icons
 * flying to the medal, the other moves the bar and updates the button. claim() asks the module for
 * the reward, plays its effect and then redraws the panel for the level that holds by then. The
 * listeners live only while the panel is enabled, so onEnable() has to catch up with whatever
 * changed before.
 */
import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import type { Point } from '../../engine/math.ts';
import type { Node } from '../../engine/Node.ts';
import type { Picture } from '../../engine/Sprite.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import { ButtonHelperCanGray } from '../../ui/buttons/ButtonHelperCanGray.ts';
import type { ProgressWithNum } from '../../ui/progress/ProgressWithNum.ts';
import type { RewardItem } from '../../wallet/rewards/RewardItem.ts';

/** Above the memorial board: how far the score is, what the level brings, and the way to claim it. */
export class ActBoardScorePanel extends BaseComponent {
  static override readonly type = 'ui.ActBoardScorePanel';
  /** where the score's icons fly to */
  icon!: Node;
  progressWN!: ProgressWithNum;
  /** in place of the rewards when all levels are done */
  full!: Node;
  rewardHead!: Node;
  /** opens the ladder */
  info!: Button;
  rewards!: readonly RewardItem[];
  get!: Button;
  /** one flying icon */
  iconSpriteFrame!: Picture;
  private dest: Point | null = null;

  private get module() {
    return services.moduleManager.actBoardModule;
  }
  private get isFull(): boolean {
    // With maxLevel 12, level 12 is still open and level 13 counts as full.
    return this.module.curLevel > this.module.maxLevel;
  }

  protected onLoad(): void {
    this.info.node.on('click', this.openLadder, this);
    this.get.node.on('click', this.claim, this);
  }
  protected onEnable(): void {
    const { curScore, maxScore } = this.module;
    this.progressWN.set(curScore, maxScore);
    this.refresh();
    services.eventMgr.on(EVT.SCORE_THING_COLLECT, this.collect, this);
    services.eventMgr.on(EVT.ACT_BOARD_GET_SCORE, this.whenScored, this);
  }
  protected onDisable(): void {
    services.eventMgr.off(EVT.SCORE_THING_COLLECT, this.collect, this);
    services.eventMgr.off(EVT.ACT_BOARD_GET_SCORE, this.whenScored, this);
  }

  /** Where things fly that are claimed here, in the world. */
  setDest(worldPosition: Point): void {
    this.dest = worldPosition;
  }

  private refresh(): void {
    this.full.active = this.isFull;
    this.rewardHead.active = !this.isFull;
    this.updateDisp();
  }
  updateDisp(): void {
    const { module } = this;
    // A level without an entry gives an empty list, which hides all cells.
    const given = module.getScoreRewardByLevel(module.curLevel)?.Reward ?? [];
    for (const [i, cell] of this.rewards.entries()) {
      cell.node.active = i < given.length;
      if (given[i]) cell.setUniProp(given[i]);
    }
    this.get.node.active = module.canGetScoreReward;
    // Undoes the graying that claim() does before its request.
    this.get.node.getComponent(ButtonHelperCanGray)!.setInteractable(true);
  }

  // ---- scoring

  private collect([num, position]: [number, Point]): void {
    const { effectLayer } = services;
    if (!effectLayer) return;
    effectLayer.playPropertyCollectAnimation2({
      num,
      from: effectLayer.node.toLocal(position),
      toRect: effectLayer.calcBoundingRect(this.icon),
      spriteFrame: this.iconSpriteFrame,
    });
  }
  private whenScored(): void {
    // Moves the bar only: the maximum stays the one set before.
    this.progressWN.play(this.module.curScore);
    this.updateDisp();
  }

  private async claim(): Promise<void> {
    playSound(AudioName.BUTTON_CLICK);
    // Grayed before the request goes out, so that a second tap right after the first doesn't claim
    // again.
    this.get.node.getComponent(ButtonHelperCanGray)!.setInteractable(false);
    const reply = await this.module.claimScoreReward();
    // the player may be elsewhere by now, and is shown what he got all the same
    if (reply) await services.effectLayer?.playCommonRewardCS(reply, this.dest);
    // The panel may be destroyed during either wait, and its nodes must not be touched then.
    if (!this.isValid) return;
    const { curScore, maxScore } = this.module;
    if (!this.isFull) {
      // After a claim the bar belongs to a new level, so it starts at 0 and runs up to the score
      // that is left, say 15. Without a reply it is set to curScore and stays there.
      this.progressWN.set(reply ? 0 : curScore, maxScore);
      this.progressWN.play(curScore);
    }
    this.refresh();
  }
  private openLadder(): void {
    playSound(AudioName.BUTTON_CLICK);
    services.popupManager?.open(PopupId.ACT_BOARD_SCORE);
    AutoGenReportManger.genUserTrackReport(PAGE_TYPE.PAGE_TYPE_1006, USER_ACTION_TYPE.USER_ACTION_TYPE_505);
  }
}
