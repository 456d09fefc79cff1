import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { TIME_TYPE } from '../../core/time/TIME_TYPE.ts';
import type { Label } from '../../engine/Label.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import type { Bar } from '../../engine/ui/Bar.ts';
import type { ScrollView } from '../../engine/ui/ScrollView.ts';
import { DialogType } from '../../net/schema/configEnums.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE, TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '../../report/gen/codes.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import type { CountDown } from '../../ui/progress/CountDown.ts';
import { closeAtEnd } from '../shared/closeAtEnd.ts';
import { cullRows } from '../shared/cullRows.ts';
import { claimPassReward } from './claimPassReward.ts';
import { PassportRewardLine } from './PassportRewardLine.ts';

/** All levels of the season pass, below one another; the next great prize stands under them. */
export class PassportPop extends BasePop {
  static override readonly type = 'pop.PassportPop';
  override _dType = DialogType.DG_Passport;
  help!: ButtonFixed;
  buy!: ButtonFixed;
  exchange!: ButtonFixed;
  getAll!: ButtonFixed;
  curLevel!: Label;
  curScore!: Label;
  maxScore!: Label;
  /** in place of level and points once there is no further level */
  full!: Node;
  cd!: CountDown;
  levelProgress!: Bar;
  scroll!: ScrollView;
  content!: Node;
  huge!: PassportRewardLine;
  /** covers the levels that aren't reached */
  screen!: Node;
  rewardLine!: Prefab;
  /** the height of a line, and of the gap below it */
  line: readonly [height: number, gap: number] = [0, 0];
  private _lastLevel = -1;

  private get pass() {
    return services.passportManager;
  }
  private get rows() {
    return services.dataManager.tables.get('PassLevel') ?? [];
  }
  private get lines(): PassportRewardLine[] {
    return this.content.children.map((line) => line.getComponent(PassportRewardLine)!);
  }

  protected override onLoad(): void {
    super.onLoad();
    const { popupManager, eventMgr } = services;
    this.help.node.on('click', () => {
      eventMgr.emit(EVT.COMMON_NOTICE_SHOW, PopupId.PASSPORT);
      report(USER_ACTION_TYPE.USER_ACTION_TYPE_6);
    });
    this.buy.node.on('click', () => popupManager?.open(PopupId.PASSPORT_BUY));
    this.exchange.node.on('click', () => popupManager?.open(PopupId.PASSPORT_LEVELUP));
    this.getAll.node.on('click', () => claimPassReward({ IsClaimAll: true, IsPaidReward: false, Level: 0 }));
    this.scroll.node.on('scroll-began', this.whenScrolled, this);
    this.scroll.node.on('scrolling', this.whenScrolled, this);
    this.onEvent(EVT.PASSPORT_DATA_UPDATED, this.refresh);
    this.onEvent(EVT.PASSPORT_OVER, () => closeAtEnd(this));
    this.cd.init(TIME_TYPE.SECOND);
  }
  private build(): void {
    if (!this.rows.length) this.logger.error('passLevel not exist!');
    const { curLevel, freeToClaim, paidToClaim } = this.pass;
    for (const [row, { Level, FreeRewards, PaidRewards }] of this.rows.entries()) {
      const line = this.content.add(this.rewardLine.build()).getComponent(PassportRewardLine)!;
      const reached = row < curLevel;
      line.setLevel(Level, reached);
      line.setFreeReward(FreeRewards[0], row, reached, !freeToClaim.includes(row));
      line.setPaidReward(PaidRewards, row, reached, !paidToClaim.includes(row));
    }
  }

  override onBeforeOpen(): void {
    if (!this.content.children.length) this.build();
    this.scroll.scrollToShare({ y: 1 });
    this.refresh();
    this.pass.increaseOpenTimes();
  }
  private refresh(): void {
    if (!this.node.active) return;
    this.showLevel();
    this.showButtons();
    this.showPrize();
    this.updateRewards();
    this.whenScrolled();
  }

  // ---- the head

  private showLevel(): void {
    const { curLevel, curScore, endTime, maxLevel, maxScore } = this.pass;
    const isFull = curLevel >= maxLevel;
    this.full.active = isFull;
    this.curLevel.node.active = this.curScore.node.parent!.active = !isFull;
    this.curLevel.text = `${curLevel}`;
    this.curScore.text = `${curScore}`;
    this.maxScore.text = `${maxScore}`;
    this.levelProgress.progress = isFull ? 1 : curScore / (maxScore || 1);
    this.cd.set(Math.max(0, endTime - services.timeHolder.getTimeSec()));
  }
  private showButtons(): void {
    const { curLevel, freeToClaim, maxLevel, paid, paidToClaim } = this.pass;
    this.buy.node.active = !paid;
    this.exchange.node.active = paid && curLevel < maxLevel;
    this.getAll.node.active = freeToClaim.length + paidToClaim.length > 1;
    this.getAll.interactable = true;
  }

  // ---- the levels

  private updateRewards(): void {
    const { curLevel, freeToClaim, paid, paidToClaim } = this.pass;
    for (const [row, line] of this.lines.entries()) {
      const reached = row < curLevel;
      line.setLevel(row, reached);
      line.updatePaidReward(reached, paid && !paidToClaim.includes(row));
      line.updateFreeReward(reached, !freeToClaim.includes(row));
    }
  }
  private coverClosed(): void {
    const { curLevel, maxLevel } = this.pass;
    const [height, gap] = this.line;
    const closed = maxLevel - curLevel;
    this.screen.height = Math.max(0, closed * height + (closed - 1) * gap);
  }

  // ---- the great prize

  private isToClaim(row: number): boolean {
    return this.pass.freeToClaim.includes(row) || this.pass.paidToClaim.includes(row);
  }
  private showPrize(): void {
    this.huge.lockPaid.active = !this.pass.paid; // it may stand there while the pass is bought
    const prize = this.pass.huges.find((row) => this.isToClaim(row));
    if (prize === undefined) this.dropPrize();
    else this.drawPrize(prize);
    this.coverClosed();
  }
  private dropPrize(): void {
    this._lastLevel = -1;
    this.hidePrize();
  }
  private async drawPrize(row: number): Promise<void> {
    if (row === this._lastLevel) return;
    this._lastLevel = row;
    await this.hidePrize();
    const prize = this.rows[row];
    if (!this.isValid || this._lastLevel !== row || !prize) return;
    this.huge.setLevel(row, false);
    this.huge.setFreeReward(prize.FreeRewards[0], row, false, false);
    this.huge.setPaidReward(prize.PaidRewards, row, false, false);
    const place = this.huge.node.parent!;
    place.active = true;
    place.getComponent(Animation)!.play('anim_tongxingzheng_down_in');
  }
  private async hidePrize(): Promise<void> {
    const place = this.huge.node.parent!;
    if (place.activeInTree) await place.getComponent(Animation)!.playAsync('anim_tongxingzheng_down_out');
    place.active = false;
  }

  /** Under the lines that one sees stands the next great prize below them. */
  private whenScrolled(): void {
    const last = cullRows(this.scroll, this.line[0]).at(-1) ?? 0;
    const { curLevel, huges } = this.pass;
    const final = huges.at(-1) ?? -1;
    if (last === final) {
      this.dropPrize();
      this.coverClosed();
    }
    const next = huges.find((row) => row >= last && row < final && (row > curLevel || this.isToClaim(row)));
    if (last < final && next !== undefined) this.drawPrize(next);
  }
}

const report = (action: number) =>
  AutoGenReportManger.genUserTrackReport(PAGE_TYPE.PAGE_TYPE_509, action, TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_3);
