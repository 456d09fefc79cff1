import { AudioName } from '../../core/audio/AudioName.ts';
import { playSound } from '../../core/audio/playSound.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Skeleton } from '../../engine/motion/Skeleton.ts';
import type { Node } from '../../engine/Node.ts';
import { platform } from '../../engine/platform.ts';
import type { Prefab } from '../../engine/prefab.ts';
import type { Toggle } from '../../engine/ui/Toggle.ts';
import { UniPropType } from '../../net/schema/enums.ts';
import type { UniProp } from '../../net/schema/gen/gamesrv.ts';
import { SpineWrapper } from '../../ui/animation/SpineWrapper.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import type { SwitcherHost } from '../../ui/buttons/SwitcherHost.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { blockUntilSlow } from '../../ui/tips/tellWhenSlow.ts';
import type { ViewStack } from '../../ui/views/ViewStack.ts';
import { BingoLotteryGrid } from './BingoLotteryGrid.ts';
import { BingoLotteryLineReward } from './BingoLotteryLineReward.ts';
import type { BingoLotteryStepRewardPanel } from './BingoLotteryStepRewardPanel.ts';
import { BingoTabNode, SHOP } from './BingoTabNode.ts';
import { takeDraw } from './drawFlights.ts';
import { dress } from './twoLooks.ts';

const SKIPS = 'bingo_lottery_skip_anim_option';
/** seconds until a card that didn't come is asked for once more */
const ASKS_AGAIN = 3;
const PITCH = 116;
const SIDE = 4;
const LINES = 10;

/** The light that sweeps over each line and its reward, and the one that renews the whole card. */
const SWEEPS = [
  ...[238, 122, 6, -110].map((y) => ({ clip: 'saoguang', x: 58, y, angle: 0, scaleX: 1 })),
  { clip: 'saoguang2', x: 58, y: 6, angle: 0, scaleX: 1 },
  ...[174, 58, -58, -174].map((x) => ({ clip: 'saoguang', x, y: 6, angle: 270, scaleX: 1 })),
  { clip: 'saoguang2', x: -58, y: 6, angle: 0, scaleX: -1 },
  { clip: 'shuaxin', x: 0, y: 64, angle: 0, scaleX: 1 },
];
const RENEWAL = LINES;
const isDiagonal = (line: number) => SWEEPS[line]!.clip === 'saoguang2';

/** The bingo card: tickets open its cells, and full lines pay. */
export class BingoLotteryView extends BingoTabNode {
  static override readonly type = 'bingo.BingoLotteryView';
  btnClaim!: ButtonFixed;
  btnRefresh!: ButtonFixed;
  btnBuy!: ButtonFixed;
  stepRewardPanel!: BingoLotteryStepRewardPanel;
  gridPrefab!: Prefab;
  rewardItemPrefab!: Prefab;
  /** holds the cells and the rewards of the lines */
  gridBox!: Node;
  /** "loading" or "loaded" */
  viewStack!: ViewStack;
  gridSkeleton!: Skeleton;
  tgSkip!: Toggle;
  host!: SwitcherHost;
  private light!: SpineWrapper;
  private grids: BingoLotteryGrid[] = [];
  private lines: BingoLotteryLineReward[] = [];
  /** a draw or a new card is being shown */
  isBusy = false;
  private sweeps = 0;

  private get module() {
    return services.moduleManager.bingoModule;
  }

  protected onLoad(): void {
    this.light = new SpineWrapper('BingoLottery', this.gridSkeleton);
    this.light.hide();
    this.onEvent(EVT.BINGO_SUMMARY_CHANGED, this.whenStateCame);
    if (this.module.summaryLoaded) this.build();
    else this.viewStack.currentViewStack = 'loading';
    for (const [button, act] of [
      [this.btnClaim, this.draw],
      [this.btnRefresh, this.renew],
      [this.btnBuy, () => this.swtichTab(SHOP)],
    ] as const)
      button.node.on('click', () => {
        playSound(AudioName.BUTTON_CLICK);
        act.call(this);
      });
    this.tgSkip.isOn = platform.storage.get(SKIPS) === 'true';
    this.tgSkip.node.on('toggled', () => platform.storage.set(SKIPS, `${this.tgSkip.isOn}`));
    dress(this.host);
  }
  protected onEnable(): void {
    this.refresh();
  }

  private async whenStateCame(isLoaded: boolean | undefined): Promise<void> {
    if (!isLoaded) {
      await this.waitSeconds(ASKS_AGAIN);
      if (this.isValid && !this.module.summaryLoaded) this.module.loadSummary();
    } else if (!this.grids.length) this.build();
    else if (!this.isBusy) this.refresh();
  }

  private build(): void {
    this.viewStack.currentViewStack = 'loaded';
    const add = (prefab: Prefab, x: number, y: number) => Object.assign(this.gridBox.add(prefab.build()), { x, y });
    this.grids = Array.from({ length: SIDE * SIDE }, (_, id) => {
      const [row, column] = [Math.floor(id / SIDE), id % SIDE];
      const node = add(this.gridPrefab, (column - 1.5) * PITCH, (1.5 - row) * PITCH + 64);
      return Object.assign(node.getComponent(BingoLotteryGrid)!, { id });
    });
    this.lines = Array.from({ length: LINES }, (_, id) => {
      const [x, y] = id < 5 ? [290, (1.5 - id) * PITCH + 64] : [(6.5 - id) * PITCH, -226];
      return Object.assign(add(this.rewardItemPrefab, x, y).getComponent(BingoLotteryLineReward)!, { id });
    });
    this.refresh();
  }
  private refresh(): void {
    const { needRefresh, ticketCount } = this.module;
    for (const grid of this.grids) grid.setData(this.module.getGridData(grid.id));
    for (const line of this.lines) line.setData(this.module.getLineRewardData(line.id));
    this.btnClaim.node.active = this.tgSkip.node.active = !needRefresh && ticketCount > 0;
    this.btnBuy.node.active = !needRefresh && ticketCount <= 0;
    this.btnRefresh.node.active = needRefresh;
    if (this.grids.length) this.stepRewardPanel.refresh();
  }

  // ---- a draw

  private async draw(): Promise<void> {
    const { gm } = services;
    if (this.isBusy) return;
    if (this.module.ticketCount <= 0) {
      this.logger.debug('lottery ticket is not enough');
      return;
    }
    this.isBusy = true;
    for (const { highlight } of this.grids) highlight.active = false;
    const answer = await blockUntilSlow(this.module.bingo());
    if (answer[0]) {
      const [, cell, lines, totals, cellRewards, lineRewards] = answer;
      const taken = takeDraw(totals, cellRewards, lineRewards);
      await this.showCell(cell, cellRewards, totals, taken.fly);
      await this.showLines(lines, lineRewards, totals, taken.fly);
      gm.blockInput(true);
      await taken.end();
      gm.blockInput(false);
    }
    this.isBusy = false;
    if (this.isValid) this.refresh();
  }

  private async showCell(id: number, rewards: readonly UniProp[], totals: readonly UniProp[], fly: Fly): Promise<void> {
    const { effectLayer, gm } = services;
    const grid = this.grids[id];
    const reward = this.module.getGridData(id);
    const isBox = hasBox(rewards);
    if (isBox) await effectLayer?.playCommonReward(rewards, totals);
    if (!this.isValid) return;
    if (!grid || !reward) {
      this.logger.error('gridID out of range. gridID:', id);
      return;
    }
    if (this.tgSkip.isOn || isBox) {
      grid.highlight.active = this.tgSkip.isOn;
      grid.setReward(reward);
    } else {
      gm.blockInput(true);
      grid.setReward(reward);
      grid.node.setSiblingIndexToLast();
      await grid.playOpenAni();
      gm.blockInput(false);
    }
    if (!isBox && this.isValid) fly(grid.node, reward);
  }

  private async showLines(
    ids: readonly number[],
    rewards: readonly UniProp[],
    totals: readonly UniProp[],
    fly: Fly,
  ): Promise<void> {
    const { effectLayer, gm } = services;
    const isBox = hasBox(rewards);
    if (!isBox && ids.length) gm.blockInput(true);
    for (const id of ids) {
      const [line, status] = [this.lines[id], this.module.getLineRewardData(id)];
      if (!line?.isValid || !status) continue;
      await this.waitSeconds(1.2);
      this.sweep(id);
      await this.waitSeconds(isDiagonal(id) ? 0.4 : 0.27);
      if (!this.isValid) break;
      line.node.setSiblingIndexToLast();
      await line.playOpenAnim(status);
      if (!isBox && this.isValid) fly(line.node, status.Reward);
    }
    if (isBox) await effectLayer?.playCommonReward(rewards, totals);
    else if (ids.length) gm.blockInput(false);
  }
  private async sweep(id: number): Promise<void> {
    if (!this.isValid) return;
    const { clip, ...place } = SWEEPS[id]!;
    Object.assign(this.gridSkeleton.node, place);
    const sweep = ++this.sweeps;
    await this.light.setAnimationAsync(0, clip);
    if (this.isValid && sweep === this.sweeps) this.light.hide();
  }

  // ---- a new card

  private async renew(): Promise<void> {
    const { gm } = services;
    if (this.isBusy) return;
    this.isBusy = true;
    const [isNew, isUpgraded] = await blockUntilSlow(this.module.refresh());
    if (isNew && this.isValid) {
      gm.blockInput(true);
      this.sweep(RENEWAL);
      const closing: Promise<void>[] = [];
      for (const grid of this.grids.filter(({ reward }) => reward)) {
        grid.node.setSiblingIndexToLast();
        closing.push(grid.playCloseAni());
        await this.waitSeconds(0.034);
      }
      await Promise.all(closing);
      gm.blockInput(false);
    }
    this.isBusy = false;
    if (this.isValid) this.refresh();
    if (isNew && this.isValid)
      gm.lightTips?.show(
        isUpgraded
          ? textOf(['恭喜奖励升级，整体奖励刷新！', 'Your prizes got better! Here is a new card.'])
          : textOf(['奖励刷新！', 'Here is a new card!']),
      );
  }
}

type Fly = ReturnType<typeof takeDraw>['fly'];
const hasBox = (rewards: readonly UniProp[]) => rewards.some(({ Type }) => Type === UniPropType.UniPropTypeBox);
