/*
 * Shows the whole pass as a scrolling list under a head with level, points and the two tracks for
 * sale. The lines are built once with their rewards; after that refresh updates only what changes,
 * on opening and whenever the board's status event arrives. Purchases and claims go out through
 * the store and claimMakeupReward, and the display follows the module's state, not the click. The
 * list is culled while it scrolls, and the countdown is kept by the timer registered between
 * onEnable and onDisable.
 */
import { EVT } from '../../core/EVT.ts';
import { Formatter } from '../../core/Formatter.ts';
import { PopupId } from '../../core/PopupId.ts';
import { services } from '../../core/services.ts';
import { TCContext } from '../../core/TCContext.ts';
import { TIME_TYPE } from '../../core/time/TIME_TYPE.ts';
import type { Label } from '../../engine/Label.ts';
import { Animation } from '../../engine/motion/Animation.ts';
import type { Node } from '../../engine/Node.ts';
import type { Prefab } from '../../engine/prefab.ts';
import type { Bar } from '../../engine/ui/Bar.ts';
import type { ScrollView } from '../../engine/ui/ScrollView.ts';
import { DialogType } from '../../net/schema/configEnums.ts';
import { PayScene } from '../../net/schema/enums.ts';
import type { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { textOf } from '../../ui/i18n/textOf.ts';
import { BasePop } from '../../ui/popups/BasePop.ts';
import { cullRows } from '../shared/cullRows.ts';
import { claimMakeupReward } from './claimMakeupReward.ts';
import { MakeUpPassportBoxRewardLine } from './MakeUpPassportBoxRewardLine.ts';
import { MakeUpPassportRewardLine } from './MakeUpPassportRewardLine.ts';

/** seconds between two attempts to buy */
const PAUSE = 2;
/** frames until the lines have their places */
const SETTLES = 4;

/** What stands over a track that is bought. */
interface TrackHead {
  button: ButtonFixed;
  price: Label;
  /** in place of the price once it is bought */
  noPrice: Node;
  bonusText: Label;
}
/** All levels of the makeup pass, and below them the boxes. */
export class MakeUpPassportPop extends BasePop {
  static override readonly type = 'MakeUpPassportPop';
  override _dType = DialogType.DG_Act_MakeUp_Passport;
  help!: ButtonFixed;
  lvNode!: Node;
  /** in place of the level, once all are reached */
  box!: Node;
  buy_fst_level!: ButtonFixed;
  buy_sec_level!: ButtonFixed;
  fst_lvl_price!: Label;
  sec_lvl_price!: Label;
  /** in place of the price of a bought track */
  fst_no_price!: Node;
  sec_no_price!: Node;
  fst_lvl_add!: Label;
  sec_lvl_add!: Label;
  exchange!: ButtonFixed;
  getAll!: ButtonFixed;
  curLevel!: Label;
  curScore!: Label;
  maxScore!: Label;
  full!: Node;
  countDown!: Label;
  levelProgress!: Bar;
  scroll!: ScrollView;
  /** the lines, with the boxes as the last one */
  content!: Node;
  rewardLine!: Prefab;
  boxRewardLine!: Prefab;
  lineHeight = 0;

  private get module() {
    return services.moduleManager.actMakeupBoardModule;
  }
  /**
   * The box line at the end has another component, so it is not among these. The position in this
   * list serves as the level index in refresh.
   */
  private get lines(): MakeUpPassportRewardLine[] {
    return this.content.findComponents(MakeUpPassportRewardLine);
  }

  protected override onLoad(): void {
    super.onLoad();
    const { popupManager } = services;
    const param = { spineName: 'make_up_passport_readme' };
    this.help.node.on('click', () => popupManager?.open(PopupId.COMMON_SPINE_SHOW, { data: { param } }));
    this.exchange.node.on('click', () => popupManager?.open(PopupId.MAKE_UP_PASSPORT_LEVEL_UP_POP));
    this.getAll.node.on('click', () => claimMakeupReward({ levels: 'all', tracks: [0, 1, 2], boxes: [0, 1] }));
    this.buy_fst_level.node.on('click', () => this.purchase(this.buy_fst_level, this.module.MAKE_UP_PASSPORT_FST));
    this.buy_sec_level.node.on('click', () => this.purchase(this.buy_sec_level, this.module.MAKE_UP_PASSPORT_SEC));
    for (const event of ['scroll-began', 'scrolling']) this.scroll.node.on(event, this.cull, this);
    this.onEvent(EVT.ACT_MAKEUP_BOARD_STATUS_CHANGED, this.refresh);
  }

  /**
   * The lines must exist before refresh can mark them, and the countdown is written by hand so
   * that it need not wait for the first tick. The scrolling is not awaited, as it needs some
   * frames first.
   */
  override onBeforeOpen(): void {
    if (!this.content.children.length) this.build();
    this.refresh();
    this.uniUpdate();
    this.scrollToLevel();
  }
  protected onEnable(): void {
    services.timeManager.register(this, TIME_TYPE.SECOND);
  }
  protected onDisable(): void {
    services.timeManager.unregister(this, TIME_TYPE.SECOND);
  }
  uniUpdate(): void {
    const { leftTimeSec } = this.module;
    // At zero or below, the last text stays.
    if (leftTimeSec > 0) this.countDown.text = Formatter.formatTime_day(leftTimeSec);
  }

  /**
   * Sets up lines as not reached and not claimed; refresh puts in the real state right after. With
   * an empty config nothing is added, so the content stays empty and the next opening tries again.
   */
  private build(): void {
    const { actMakeupLevelConfig } = this.module;
    if (!actMakeupLevelConfig.length) {
      this.logger.warn('actMakeupLevelConfig length 0');
      return;
    }
    for (const [i, { FreeRewards, Level, Paid1Rewards, Paid2Rewards }] of actMakeupLevelConfig.entries()) {
      const line = this.content.add(this.rewardLine.build()).getComponent(MakeUpPassportRewardLine)!;
      line.setLevel(Level, false);
      line.setRewards([FreeRewards, Paid1Rewards, Paid2Rewards], i, false, [false, false, false]);
    }
    // Added last, so that children[i] stays the line of config entry i, which scrollToLevel relies
    // on.
    this.content.add(this.boxRewardLine.build());
  }
  private async scrollToLevel(): Promise<void> {
    await TCContext.waitFrames(SETTLES);
    // The popup may have been destroyed during the wait.
    if (!this.isValid) return;
    const { curLevel, maxLevel } = this.module;
    // At level 0 the index would be -1, so it is held at the first line. Rows lie at negative y:
    // with y at -450 and a lineHeight of 100, the offset below is 450 - 50 = 400, the row's upper
    // edge if y is its middle.
    const row = this.content.children[Math.max(0, curLevel - 1)];
    if (curLevel >= maxLevel) this.scroll.scrollToShare({ y: 0 });
    else if (row) this.scroll.scrollToOffset({ y: Math.max(0, -row.y - this.lineHeight / 2) });
    // Culls once by hand, so that the lines are right even if no scroll event has come.
    this.cull();
  }
  private cull(): void {
    cullRows(this.scroll, this.lineHeight);
  }

  // ---- what it shows

  private refresh(): void {
    // Status events can arrive while the popup is inactive; they are not drawn then.
    if (!this.node.active) return;
    this.showHead();
    this.showTracks();
    const { curLevel, freeClaimed, paid_fst_claimed, paid_sec_claimed } = this.module;
    for (const [i, line] of this.lines.entries()) {
      const reached = i < curLevel;
      line.setLevel(i, reached);
      line.updateRewards(
        reached,
        [freeClaimed, paid_fst_claimed, paid_sec_claimed].map((claimed) => !!claimed[i]),
      );
    }
    this.content.findComponent(MakeUpPassportBoxRewardLine)?.initView();
  }
  private showHead(): void {
    const { module } = this;
    const isTop = module.curLevel >= module.maxLevel;
    // Reaching the last level is not enough: as long as boxes can still be filled, the bar goes on
    // with the box points.
    const isFull = isTop && module.passBoxCurAwardTimes >= module.passBoxMaxAwardTimes;
    const [score, needed] = isTop
      ? [module.passBoxCurScore, module.passBoxScoreNeed]
      : [module.curScore, module.maxScore];
    this.box.active = isTop;
    this.lvNode.active = !isTop;
    this.full.active = isFull;
    this.curScore.node.parent!.active = !isFull;
    this.curLevel.text = `${module.curLevel}`;
    this.curScore.text = `${score}`;
    this.maxScore.text = `${needed}`;
    // A need of 0 is replaced by 1 to avoid dividing by zero. 30 points of 120 give 0.25, while a
    // full pass shows 1 whatever the score.
    this.levelProgress.progress = isFull ? 1 : score / (needed || 1);
    this.exchange.node.active = !isTop;
    this.getAll.node.active = module.getCanClaimedRed();
    this.getAll.interactable = true;
  }
  private showTracks(): void {
    const { config, isPassPaid_fst, isPassPaid_sec } = this.module;
    // Before the config is there, both ids are undefined and showTrack's defaults of 0 step in,
    // which hides the bonus.
    this.showTrack(isPassPaid_fst, config?.GiftPackID1, config?.ExtraReward1, {
      button: this.buy_fst_level,
      price: this.fst_lvl_price,
      noPrice: this.fst_no_price,
      bonusText: this.fst_lvl_add,
    });
    this.showTrack(isPassPaid_sec, config?.GiftPackID2, config?.ExtraReward2, {
      button: this.buy_sec_level,
      price: this.sec_lvl_price,
      noPrice: this.sec_no_price,
      bonusText: this.sec_lvl_add,
    });
  }
  /** @param bonus on points, in hundredths of a percent */
  private showTrack(isPaid: boolean, pack = 0, bonus = 0, { button, price, noPrice, bonusText }: TrackHead): void {
    button.interactable = !isPaid;
    price.node.parent!.active = !isPaid; // with the sign of the currency
    noPrice.active = isPaid;
    // A pack the manager doesn't know leaves the price empty instead of showing "undefined".
    price.text = `${services.giftPackManager.get(pack)?.attr.price ?? ''}`;
    bonusText.node.parent!.active = bonus !== 0;
    // Rounded up to whole percents: 2000 gives 20, 1250 gives 13.
    const percent = Math.ceil(bonus / 100);
    bonusText.text = textOf([`积分获取提升+${percent}%`, `+${percent}% points`]);
    const anim = button.node.getComponent(Animation)!;
    if (isPaid) anim.stop();
    else anim.play('anim_anniu_tandong_loop2');
  }

  // ---- its buttons

  private async purchase(button: ButtonFixed, id: number): Promise<void> {
    const { giftPackManager, storeModule } = services;
    const pack = giftPackManager.get(id);
    button.interactable = false;
    if (pack)
      storeModule.buyGiftPack2(id, pack.attr.desc, PayScene.PaySceneActMakeupPass, () => {
        // Fetches the pass's state again, since isPassPaid_fst and isPassPaid_sec, not this
        // callback, decide how the tracks look.
        this.module.loadSummary();
      });
    // The pause runs whether or not a pack was found. Afterwards showTracks sets the button by the
    // paid state, so one whose purchase did not go through can be pressed again.
    await this.waitSeconds(PAUSE);
    if (this.isValid) this.showTracks();
  }
}
