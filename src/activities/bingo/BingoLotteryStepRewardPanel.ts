import { BaseComponent } from '../../core/BaseComponent.ts';
import { services } from '../../core/services.ts';
import type { Label } from '../../engine/Label.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import type { Bar } from '../../engine/ui/Bar.ts';
import type { ScrollView } from '../../engine/ui/ScrollView.ts';
import type { BingoLevelConfig } from '../../net/schema/gen/gamesrv.ts';
import { BingoLotteryStepRewardItem } from './BingoLotteryStepRewardItem.ts';

const PITCH = 158;
/** levels that stand in the window; there are more while some wait to be claimed */
const SHOWN = 3;

/** The ladder of what draws bring, from the bottom up. */
export class BingoLotteryStepRewardPanel extends BaseComponent {
  static override readonly type = 'bingo.BingoLotteryStepRewardPanel';
  progressBar!: Bar;
  lbProgress!: Label;
  /** holds the items, and scrolls when there are many */
  boxSteps!: Node;
  scroll!: ScrollView;
  stepRewardItemPrefab!: Prefab;

  protected onLoad(): void {
    this.node.on('refresh_step_reward', this.refresh, this);
    this.refresh();
  }

  private get window(): BingoLevelConfig[] {
    const { levelClaimed, levelConfigs, levelNum } = services.moduleManager.bingoModule;
    const shown: BingoLevelConfig[] = [];
    for (const level of levelConfigs) {
      if (shown.length >= SHOWN && shown.at(-1)!.Num > levelNum) break;
      shown.push(level);
    }
    while (shown.length > SHOWN && levelClaimed.includes(shown[0]!.Level)) shown.shift();
    return shown;
  }
  refresh(): void {
    const { levelClaimed, levelNum } = services.moduleManager.bingoModule;
    const { boxSteps, window } = this;
    const items = boxSteps.children.map((child) => child.getComponent(BingoLotteryStepRewardItem)!);
    for (const { node } of items.splice(window.length)) node.destroy();
    boxSteps.height = Math.max(SHOWN, window.length) * PITCH;
    for (const [i, level] of window.entries()) {
      const item =
        items[i] ?? boxSteps.add(this.stepRewardItemPrefab.build()).getComponent(BingoLotteryStepRewardItem)!;
      const isClaimed = levelClaimed.includes(level.Level);
      item.setData(level, levelNum >= level.Num && !isClaimed, isClaimed);
      Object.assign(item.node, { x: 0, y: 78 + PITCH * i - boxSteps.height / 2 });
    }
    const goal = window.at(-1)?.Num ?? 0;
    this.lbProgress.text = `${levelNum}/${goal}`;
    this.progressBar.progress = goal ? Math.min(goal, levelNum) / goal : 0;
    this.scroll.scrollToShare({ y: 0 });
  }
}
