/*
 * Builds a ladder of score levels once and marks each as done, current or to come. The last level
 * is not a line but fills the separate great prize, so the container holds maxLevel - 1 lines,
 * from the highest level down to 1. onBeforeOpen() sets the countdown and calls show(); start()
 * calls it again a frame later, when scrolling has real positions to work with.
 */
import { services } from '../../core/services.ts';
import { TIME_TYPE } from '../../core/time/TIME_TYPE.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import type { Sprite } from '../../engine/Sprite.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { CountDown } from '../../ui/progress/CountDown.ts';
import { SCROLL_VIEW_HELPER_ORDER } from '../../ui/scroll/directions.ts';
import type { ScrollViewHelperLocate } from '../../ui/scroll/ScrollViewHelperLocate.ts';
import type { ScrollViewHelperWithFollower } from '../../ui/scroll/ScrollViewHelperWithFollower.ts';
import { ACT_BOARD_SCORE_LINE_STATUS, ActBoardScoreRewardLine } from './ActBoardScoreRewardLine.ts';
import type { ActBoardScoreRewards } from './ActBoardScoreRewards.ts';

const { TODO, DOING, DONE } = ACT_BOARD_SCORE_LINE_STATUS;

/** All levels of the memorial board's score, the first at the bottom, and the great prize of the last. */
export class ActBoardScorePop extends BasePop {
  static override readonly type = 'pop.ActBoardScorePop';
  cd!: CountDown;
  huge!: ActBoardScoreRewards;
  hugeBg!: Sprite;
  hugeHook!: Node;
  scroll!: ScrollViewHelperLocate;
  follower!: ScrollViewHelperWithFollower;
  linePf!: Prefab;

  private get module() {
    return services.moduleManager.actBoardModule;
  }
  private get lines(): ActBoardScoreRewardLine[] {
    return this.scroll.container!.children.map((line) => line.getComponent(ActBoardScoreRewardLine)!);
  }

  protected override onLoad(): void {
    super.onLoad();
    this.cd.init(TIME_TYPE.SECOND);
  }
  private build(): void {
    const { module } = this;
    const { maxLevel } = module;
    // With two levels or fewer, neither the lines nor the great prize are filled.
    if (maxLevel <= 2) return;
    this.huge.set(module.getScoreRewardByLevel(maxLevel)!.Reward);
    // Added from the top down; show() relies on this order to tell a line's level from its index.
    for (let level = maxLevel - 1; level > 0; level--) {
      const line = this.scroll.container!.add(this.linePf.build()).getComponent(ActBoardScoreRewardLine)!;
      line.set(module.getScoreRewardByLevel(level)!.Reward);
    }
  }
  override onBeforeOpen(): void {
    if (!this.lines.length) this.build();
    this.cd.set(this.module.leftTimeSec);
    this.show();
  }
  override async start(): Promise<void> {
    await this.nextFrame();
    if (this.isValid) this.show(); // now the lines have their places
  }

  private show(): void {
    const { curLevel, maxLevel } = this.module;
    for (const [i, line] of this.lines.entries()) {
      const level = maxLevel - i - 1;
      line.changeStatus(level === curLevel ? DOING : level < curLevel ? DONE : TODO);
    }
    const isDone = curLevel > maxLevel;
    this.hugeBg.grayscale = isDone;
    this.hugeHook.active = isDone;
    // Level 1 counts as 0, and the last line is the limit: with maxLevel 12, level 3 gives 2, and
    // levels 12 and 13 both give 10.
    this.follower.followTo(Math.min(curLevel, maxLevel - 1) - 1);
    this.scroll.scrollToIndexVer(maxLevel - curLevel - 1, SCROLL_VIEW_HELPER_ORDER.BACKWARD, 0, false);
  }
}
