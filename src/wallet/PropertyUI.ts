import { AudioName } from '../core/audio/AudioName.ts';
import { playSound } from '../core/audio/playSound.ts';
import { BaseComponent } from '../core/BaseComponent.ts';
import { E_curView } from '../core/E_curView.ts';
import { EVT } from '../core/EVT.ts';
import { Formatter } from '../core/Formatter.ts';
import { PopupId } from '../core/PopupId.ts';
import { instances } from '../core/Singleton.ts';
import { services } from '../core/services.ts';
import type { Label } from '../engine/Label.ts';
import { Animation } from '../engine/motion/Animation.ts';
import type { Skeleton } from '../engine/motion/Skeleton.ts';
import type { Node } from '../engine/Node.ts';
import type { Button } from '../engine/ui/Button.ts';
import { SCENARIO } from '../net/schema/configEnums.ts';
import { type BOARD_ID, PropertyType } from '../net/schema/enums.ts';
import { AutoGenReportManger } from '../report/AutoGenReportManger.ts';
import { PAGE_TYPE, TRIGGER_TIME_TYPE, USER_ACTION_TYPE } from '../report/gen/codes.ts';
import { SpineWrapper } from '../ui/animation/SpineWrapper.ts';
import { Lifted } from '../ui/Lifted.ts';
import { storeHint } from '../ui/popups/storeHint.ts';
import type { LabelHelperNumAnim } from '../ui/progress/LabelHelperNumAnim.ts';
import type { ProgressBarExLimited } from '../ui/progress/ProgressBarExLimited.ts';
import { lowered } from '../ui/widgets/lowered.ts';
import type { WalletView } from './Property.ts';
import { rollTime } from './rollTime.ts';
import { StarBar } from './StarBar.ts';

const { Crystal, Star, Power, Gold, Diamond, AdvertTicket, PowerLimit, KtvScore } = PropertyType;

/** One currency of the top bar. */
export interface Counter {
  readonly type: PropertyType;
  readonly button: Button;
  /** where the currency's icons land */
  readonly icon: Node;
  /** the icon's clip for those */
  readonly gain: Animation;
  readonly number: LabelHelperNumAnim;
}

/** where the time for the next power stands: below its counter, or beside it where guests look out below */
export const TIME_BELOW = { x: 30, y: -40 };
const TIME_BESIDE = { x: -120, y: 0 };
const LANDED = 'anim_icons_006_fankui';
/** seconds in which icons come from a popup and are counted */
const COLLECTS = 3.2;
/** currencies without a counter that land on another's icon */
const GUESTS: { readonly [type: number]: PropertyType } = { [PowerLimit]: Power, [KtvScore]: Crystal };
/** what the event log calls the views */
const PAGES: { readonly [view: string]: number } = {
  [E_curView.Estate]: PAGE_TYPE.PAGE_TYPE_120,
  [E_curView.Merge]: PAGE_TYPE.PAGE_TYPE_100,
};
const OFFERS = [
  [Power, SCENARIO.TOUCH_POWER, USER_ACTION_TYPE.USER_ACTION_TYPE_103],
  [Gold, SCENARIO.TOUCH_GOLD, USER_ACTION_TYPE.USER_ACTION_TYPE_104],
  [Diamond, SCENARIO.TOUCH_DIAMOND, USER_ACTION_TYPE.USER_ACTION_TYPE_105],
] as const;

/** The top bar with what the player owns. */
export class PropertyUI extends BaseComponent implements WalletView {
  static override readonly type = 'PropertyUI';
  counters: readonly Counter[] = [];
  /** brings the whole bar in and out */
  mainAnim!: Animation;
  crystalDot!: Animation;
  crystalAni!: Animation;
  crystalEff!: Skeleton;
  crystal_sun!: Skeleton;
  /** until the next point of power, or while power is free */
  timeTxt!: Label;
  /** shown in place of the power counter while power is free */
  powerAni_infinite!: Animation;
  star_progress!: ProgressBarExLimited;
  /** the growth fund has something to claim */
  star_dot!: Node;
  /** appears when advert tickets come, which have no counter here */
  spIconTicket!: Animation;
  private glow!: SpineWrapper;
  private sun!: SpineWrapper;
  private stars!: StarBar;
  /** the currencies whose icons are on their way */
  private readonly awaited = new Set<PropertyType>();
  /** the bar, while it is above the popups */
  private lifted: Lifted | null = null;

  /** none before the game scene has loaded */
  static get instance(): PropertyUI | undefined {
    return instances.get(PropertyUI);
  }

  private find(type: PropertyType): Counter | undefined {
    return this.counters.find((counter) => counter.type === type);
  }
  get goldBtn(): Button {
    return this.find(Gold)!.button;
  }
  get diamondBtn(): Button {
    return this.find(Diamond)!.button;
  }
  get powerBtn(): Button {
    return this.find(Power)!.button;
  }
  get crystalBtn(): Button {
    return this.find(Crystal)!.button;
  }
  get starBtn(): Button {
    return this.find(Star)!.button;
  }
  get starIcon(): Node {
    return this.find(Star)!.icon;
  }
  /** where a currency flies to; to the whole bar while its counter is hidden */
  getPropertyIcon(type: PropertyType): Node | undefined {
    if (type === AdvertTicket) return this.spIconTicket.node;
    const counter = this.find(GUESTS[type] ?? type);
    return counter?.button.node.active ? counter.icon : counter && this.mainAnim.node;
  }

  protected onLoad(): void {
    const { dataManager } = services;
    instances.set(PropertyUI, this);
    this.glow = new SpineWrapper('crystalEff', this.crystalEff);
    this.sun = new SpineWrapper('crystal_sun', this.crystal_sun);
    this.sun.hide();
    this.stars = new StarBar(this.star_progress);
    dataManager.property.setCtrl(this);
    if (this.canAfford) this.glow.setAnimation(0, '3dibantishi', true);
    this.playDotAnim();
    const plus = this.find(Power)!.icon.find('add');
    if (plus) plus.active = !dataManager.audit;

    for (const { type } of this.counters) this.updateProperty(type);
    this.timeTxt.node.active = dataManager.property.powerTime > 0;
    this.powerAni_infinite.node.active = false;
    this.star_dot.active = services.moduleManager.growthFundModule?.isRedDot ?? false;
    this.listen();
    this.syncWithData(); // the data may be complete already
  }
  protected onDisable(): void {
    this.lower();
  }
  protected override onDestroy(): void {
    super.onDestroy();
    if (PropertyUI.instance === this) instances.delete(PropertyUI);
  }
  private listen(): void {
    this.onEvent(EVT.PROPERTY_UPDATED, (type) => {
      this.updateProperty(type, true);
      // where icons fly, the last of them tells
      if (type === Crystal && !this.awaited.has(type)) services.eventMgr.emit(EVT.TASK_IN_ORDER_UPDATE, this.canAfford);
    });
    for (const news of [EVT.ASSEMBLY_REWARD_CHANGED, EVT.ESTATE_TASK_STATE_CHANGE])
      this.onEvent(news, () => this.updateProperty(Crystal, true));
    this.onEvent(EVT.SHOW_PROPERTY_GOLD_UI, this.showGold);
    this.onEvent(EVT.MAIN_BOARD_READY, this.initPower);
    this.onEvent(EVT.ACT_BOARD_READY, this.initPower);
    this.onEvent(EVT.AFTER_LOAD_INIT, this.syncWithData);
    this.onEvent(EVT.AFTER_TABLE_READ, this.syncWithData);
    this.onEvent(EVT.GROWTH_FUND_RED_DOT_UPDATE, () => {
      this.star_dot.active = services.moduleManager.growthFundModule.isRedDot;
    });
    this.crystalBtn.node.on('click', this.openTasks, this);
    this.starBtn.node.on('click', this.openStars, this);
    for (const [type, scenario, action] of OFFERS)
      this.find(type)!.button.node.on('click', () => openOffer(scenario, action), this);
  }

  // ---- amounts

  /** Shows an amount, at once or rolling. */
  updateProperty(type: PropertyType, animated = false): void {
    const number = this.find(type)?.number;
    if (!number || (animated && this.awaited.has(type))) return;
    const amount = services.dataManager.property.getProperty(type);
    if (animated) number.play(amount, rollTime(Math.abs(amount - number.shown)));
    else number.set(amount);
    if (type !== Crystal) return;
    const { canBuild, hasChapterReward, hasSkinCollectReward } = services.estateManager;
    const isDue = canBuild || hasChapterReward || hasSkinCollectReward;
    this.crystalDot.node.active = isDue;
    if (!animated) return;
    if (isDue) this.crystalDot.play('anim_dot_002_idle');
    else this.glow.hide();
  }

  /** Icons fly to a counter: until the first of them arrives, it shows what was there before. */
  awaitIcons(type: PropertyType): void {
    const number = this.find(type)?.number;
    if (!number) return;
    this.awaited.add(type);
    number.set(number.shown);
  }
  /** No more icons come, whether one has arrived or not. */
  stopAwaiting(type: PropertyType): void {
    if (this.awaited.delete(type)) this.updateProperty(type, true);
  }
  /** An icon has arrived. */
  playCallBackAni(type: PropertyType, clip = LANDED): void {
    this.awaited.delete(type);
    this.updateProperty(type, true);
    if (type === Crystal) this._playCrystalAnim();
    else if (type === AdvertTicket) this.spIconTicket.play();
    else this.find(GUESTS[type] ?? type)?.gain.play(clip);
  }

  // ---- crystals, which the estate is built with

  /** whether the next task can be paid */
  private get canAfford(): boolean {
    const task = services.estateManager.getCheapTask();
    return !!task && task.taskDef!.CostNum <= services.dataManager.property.crystal;
  }
  private async _playCrystalAnim(): Promise<void> {
    if (!this.node.active) return;
    const { canAfford, glow } = this;
    const { eventMgr } = services;
    this.crystalAni.play(canAfford ? 'anim_crystal1_002_rebound2' : 'anim_crystal1_001_rebound1');
    playSound(canAfford ? AudioName.ORDER_TASK_ACTIVE : AudioName.NORMAL_COLLECT);
    this.sun.setAnimationAsync(0, '3dibanguangci').then(() => this.sun.hide());
    await glow.setAnimationAsync(0, canAfford ? '3diban' : '3diban_za');
    if (!this.isValid) return;
    if (canAfford) {
      glow.setAnimation(0, '3dibantishi', true);
      this.playDotAnim();
    } else glow.hide();
    eventMgr.emit(EVT.TASK_IN_ORDER_UPDATE, canAfford);
  }
  playDotAnim(): void {
    const { canAfford } = this;
    this.crystalDot.node.active = canAfford;
    if (canAfford) this.crystalDot.play('anim_dot_003_jump');
    else this.glow.hide();
  }

  /** Sends so many icons of a currency from a node to its counter, unless its popup has closed meanwhile. */
  initPropertyAni(num: number, from: Node, type: PropertyType): void {
    const { effectLayer, projectConfig } = services;
    const counter = this.find(type);
    if (!effectLayer || !counter || !from.activeInTree) return;
    const [fromRect, toRect] = [effectLayer.calcBoundingRect(from), effectLayer.calcBoundingRect(counter.icon)];
    const spriteFrame = projectConfig.getPropertyTypeInfo(type)?.spriteFrame ?? null;
    this.lift();
    effectLayer.playPropertyCollectAnimation({ num, fromRect, toRect, spriteFrame });
  }
  /** Shows the bar above the dark of a popup while icons fly to it. */
  lift(): void {
    const { dataManager, effectLayer } = services;
    if (!effectLayer || dataManager.isGuide) return; // the tutorial's popup isn't dark, and keeps touches from it
    this.lifted ??= new Lifted(this.mainAnim.node, effectLayer.node);
    this.scheduleOnce(this.lower, COLLECTS);
  }
  private readonly lower = () => {
    this.lifted?.putBack();
    this.lifted = null;
  };

  // ---- power that costs nothing for a while

  private initPower(boardId: BOARD_ID): void {
    const board = services.dataManager.getBoardDataByID(boardId);
    if (board) board.infinitePowerUI();
    else this.logger.error('Init power UI. boardData not exist! boardID:', boardId);
  }
  refreshPowerUI(seconds: number): void {
    const { dataManager } = services;
    const { powerTime } = dataManager.property;
    const isFree = seconds > 0;
    dataManager.isCurInfinitePower = isFree;
    this.powerAni_infinite.node.active = isFree;
    this.find(Power)!.number.node.active = !isFree;
    this.timeTxt.node.active = isFree || powerTime > 0;
    this.timeTxt.text = isFree ? `${seconds}` : Formatter.formatTimeStr(Math.floor(powerTime));
    if (!isFree) this.updateProperty(Power);
  }
  infinitePowerUpdate(seconds: number): void {
    this.timeTxt.text = `${seconds}`;
  }

  // ---- stars

  syncWithData(): void {
    this.stars.syncWithData();
  }
  updateNextStarStage(): void {
    this.stars.updateNextStarStage();
  }
  get isChestDue(): boolean {
    return this.stars.isChestDue;
  }
  /** Shows the stars that came since there were so many. */
  starProgress(before: number): Promise<void> {
    return this.stars.starProgress(before);
  }
  tweenStarNum(from: number, to: number): Promise<void> {
    return this.stars.tweenStarNum(from, to);
  }

  /** The boards have no use for them; on a low screen the time for the next power then takes their place. */
  showStars(isShown: boolean): void {
    this.starBtn.node.active = isShown;
    const { node } = this.timeTxt;
    Object.assign(node, isShown || lowered() > 0 ? TIME_BELOW : TIME_BESIDE);
  }

  // ---- the bar and its buttons

  /** Also when a story has hidden it. */
  playMainIn(): void {
    this.node.active = true;
    this.mainAnim.play('anim_ui_up_01_in');
  }
  playMainOut(): void {
    this.mainAnim.play('anim_ui_up_02_out');
  }
  private showGold(isShown: boolean): void {
    this.goldBtn.node
      .getComponent(Animation)
      ?.play(isShown ? 'anim_ui_progressbar_01_in' : 'anim_ui_progressbar_02_out');
  }

  private openTasks(): void {
    const { dataManager, popupManager } = services;
    if (dataManager.isGuide) popupManager?.closeById(PopupId.GUIDE);
    popupManager?.open(PopupId.ESTATE_ASSEMBLY);
    AutoGenReportManger.genUserTrackReport(
      PAGES[dataManager.curView],
      USER_ACTION_TYPE.USER_ACTION_TYPE_203,
      TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_3,
    );
  }
  private openStars(): void {
    services.popupManager?.open(PopupId.STAR_LEVEL_UP);
    AutoGenReportManger.genUserTrackReport(PAGE_TYPE.PAGE_TYPE_120, USER_ACTION_TYPE.USER_ACTION_TYPE_215);
  }

  /** Tells that a currency is short, with a way to the store. */
  propertyTip(title: string, tip: string, iconType: PropertyType): void {
    const action = iconType === Diamond ? USER_ACTION_TYPE.USER_ACTION_TYPE_502 : USER_ACTION_TYPE.USER_ACTION_TYPE_501;
    const report = () =>
      AutoGenReportManger.genUserTrackReport(PAGE_TYPE.PAGE_TYPE_201, action, TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_2);
    services.popupManager?.open(PopupId.REFRESH_CONFIRM, {
      data: { param: storeHint(title, tip, iconType, report) },
    });
  }
}

function openOffer(scenario: SCENARIO, action: number): void {
  const { dataManager, popupManager } = services;
  popupManager?.broker.arise(scenario);
  if (dataManager.audit) return;
  const page = dataManager.curView === E_curView.Merge ? PAGE_TYPE.PAGE_TYPE_100 : PAGE_TYPE.PAGE_TYPE_120;
  AutoGenReportManger.genUserTrackReport(page, action, TRIGGER_TIME_TYPE.TRIGGER_TIME_TYPE_3);
}
