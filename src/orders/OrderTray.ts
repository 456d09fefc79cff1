import { AudioName } from '../core/audio/AudioName.ts';
import { playSound } from '../core/audio/playSound.ts';
import { BaseComponent } from '../core/BaseComponent.ts';
import { EVT } from '../core/EVT.ts';
import { services } from '../core/services.ts';
import type { Label } from '../engine/Label.ts';
import type { Point } from '../engine/math.ts';
import type { Animation } from '../engine/motion/Animation.ts';
import type { Skeleton } from '../engine/motion/Skeleton.ts';
import type { Node } from '../engine/Node.ts';
import type { Prefab } from '../engine/prefab.ts';
import type { Button } from '../engine/ui/Button.ts';
import { BOARD_ID, PropertyType } from '../net/schema/enums.ts';
import { bring } from './bring.ts';
import { ItemCtrl } from './ItemCtrl.ts';
import type { OrderContent } from './OrderContent.ts';
import type { OrderData } from './OrderData.ts';
import OrderElement from './OrderElement.ts';
import { OrderGuest } from './OrderGuest.ts';

/** what a card does as a whole */
export enum CardMotion {
  LEAVE = 1,
  APPEAR = 2,
}
const BUTTON_COMES = 'anim_renwuanniu_001_in';
const BUTTON_GOES = 'anim_renwuanniu_003_dianjixiaoshi';
/** seconds after which a card that is ready offers its button, and after which the bar is drawn anew */
const OFFERS = 0.2;
const SETTLES = 0.04;
/** the share of its way that a card still has before it after a second */
const SLIDES = 0.00002;
/** the tutorial's steps at which it touches the button itself */
const TUTORIAL_TOUCHES = [9, 14];

/** An order's card on the fence. */
export class OrderTray extends BaseComponent {
  static override readonly type: string = 'merge.OrderTray';
  count: Label | null = null;
  /** the same beside points for the season pass */
  countPass: Label | null = null;
  point: Label | null = null;
  commit!: Button;
  thingContent!: Node;
  ani!: Animation;
  /** the crystal that flies */
  item!: Prefab;
  /** shines while the order is ready */
  orderSp!: Skeleton;
  crystal_top: Node | null = null;
  crystalTopPass: Node | null = null;
  commitAni!: Animation;
  guest: OrderGuest | null = null;

  /** the visible card, which glides after its place on the bar */
  card!: Node;
  /** where its place was in the last frame, and how far the card still is from it */
  private place: number | null = null;
  private way = 0;

  /** the bar that made it */
  oc: OrderContent | null = null;
  _order!: OrderData;
  _length = 0;

  protected onLoad(): void {
    this.commit.node.on('click', this._onCommitClick, this);
    if (services.dataManager.isGuide) this.onEvent(EVT.GUIDE_TOUCH_FUNC, this._runGuideFunc);
    this.onEvent(EVT.PASSPORT_COMPLETE_DAY_SCORE, this._crystalUI);
  }

  bind(order: OrderData): void {
    const { orders = [], rewards = [], passScore = 0 } = order.orderAttr ?? {};
    this._order = order;
    order.linkNode = this;
    order.onElementStateChanged = () => this.refreshOrderState();
    order.linkNode_E = [];
    const [pay] = rewards;
    for (const label of [this.count, this.countPass]) if (label && pay) label.text = String(pay.Num);
    if (this.point) this.point.text = String(passScore);
    this._crystalUI();
    this._length = orders.length;
  }

  /** Comes onto its bar with an order, a cell for each thing that this asks for, and a guest who isn't there yet. */
  arrive(order: OrderData, cell: Prefab): void {
    this.bind(order);
    const duties = order.orderAttr?.orders ?? [];
    for (const duty of duties) {
      const element = this.thingContent.add(cell.build()).getComponent(OrderElement)!;
      element.bind(order, duty);
      element.whenOrderUpdated();
    }
    if (!duties[0]) return;
    this.guest?.come(duties[0].id, this.node.parent!.findComponents(OrderGuest));
    this.playAni(CardMotion.APPEAR);
  }

  /** Orders bring points for the season pass as long as it takes any. */
  protected _crystalUI(): void {
    if (this._order.isPassOrder) return;
    const { takesOrderPoints } = services.passportManager;
    if (this.crystal_top) this.crystal_top.active = !takesOrderPoints;
    if (this.crystalTopPass) this.crystalTopPass.active = takesOrderPoints;
  }

  /** Cards that others push aside slide to their new places. */
  lateUpdate(dt: number): void {
    const { card, node } = this;
    const way = (this.way + (this.place ?? node.x) - node.x) * SLIDES ** dt;
    const left = Math.abs(way) < 1 ? 0 : way;
    card.x += left - this.way;
    this.way = left;
    this.place = node.x;
  }

  // ---- whether it is ready

  refreshOrderState(): void {
    const { _order: order, _length } = this;
    if (order.commit) return;
    order.complete = order.linkNode_E.length === _length && order.linkNode_E.every(({ isDone }) => isDone);
    if (!order.complete) this.becomeOpen();
    else if (!this.orderSp.node.active) this.becomeReady();
    this.oc?.totalSort();
    this.scheduleOnce(this.updateBar, SETTLES);
  }
  private readonly updateBar = () => services.moduleManager.orderModule.ctrl?.updateScroll();

  private async becomeReady(): Promise<void> {
    const { eventMgr } = services;
    this.orderSp.node.active = true;
    this._getEff();
    if (this.guest) this.guest.isGlad = true;
    this.node.setSiblingIndexToFirst();
    this.scheduleOnce(this.offer, OFFERS);
    await this.nextFrame();
    if (!this.isValid) return;
    eventMgr.emit(EVT.ORDER_SCROLL_VIEW_UPDATE);
    playSound(AudioName.ORDER_READY);
  }
  protected _getEff(): void {
    const { card, node } = this;
    if (!card.activeInTree) node.active = card.active = true;
    this.orderSp.setAnimation(0, this._length === 2 ? '2' : '1');
  }
  private readonly offer = () => {
    const { complete, commit } = this._order;
    if (!complete || commit) return;
    this.showButton();
    this._refreshDisp();
  };
  private showButton(): void {
    this.commit.node.active = this.commit.interactable = true;
    this.commitAni.play(BUTTON_COMES);
  }

  private becomeOpen(): void {
    const { node } = this;
    this.unschedule(this.offer);
    this.orderSp.node.active = this.commit.node.active = false;
    if (this.guest) this.guest.isGlad = false;
    const others = node.parent?.children.filter((child) => child !== node) ?? [];
    node.siblingIndex = others.findLastIndex((other) => other.getComponent(OrderTray)?._order.complete) + 1;
    this._refreshDisp();
  }
  protected _refreshDisp(): void {}

  // ---- handing in

  private _runGuideFunc(step: number): void {
    if (TUTORIAL_TOUCHES.includes(step)) this._onCommitClick();
  }
  private _onCommitClick(): void {
    const { _order: order, commit, thingContent } = this;
    if (!order.complete || order.commit) return;
    const { dataManager, eventMgr, guideManager } = services;
    guideManager?._setFinger();
    order.commit = true;
    commit.interactable = false;
    this.commitAni.playAsync(BUTTON_GOES).then(() => {
      if (order.commit) commit.node.active = false;
    });
    this._doCommit(thingContent.children.map(({ worldPosition }) => worldPosition));
    if (dataManager.isGuide) eventMgr.emit(EVT.GUIDE_MASK_CHANGE, [false, true]);
  }
  protected _doCommit(places: readonly Point[]): void {
    services.eventMgr.emit(EVT.ORDER_COMMIT, [this._order, places]);
  }
  /** The order wasn't taken: it counts its things anew and can be handed in again. */
  giveBack(boardId = BOARD_ID.MAIN): void {
    const { _order: order } = this;
    order.commit = false;
    for (const element of order.linkNode_E) element.initializeOrder(boardId);
    if (order.complete) this.showButton();
    const { dataManager, eventMgr } = services;
    if (dataManager.isGuide) eventMgr.emit(EVT.FIRST_LOGIN_GUIDE_REFRESH, dataManager.guideStepCur);
  }
  /** The order was taken: the things on these cells come to the guest, and the top bar waits for his crystal. */
  thank(cells: readonly number[]): void {
    const { _order: order, guest, node } = this;
    services.propertyUI?.awaitIcons(PropertyType.Crystal);
    const kinds = order.orderAttr!.orders.flatMap(({ id, count }) => Array.from({ length: count }, () => id));
    const flights = cells.map((cell, i) => bring(kinds[i]!, BOARD_ID.MAIN, cell, guest?.node ?? node));
    guest?.thank();
    Promise.all(flights).then(() => guest?.isValid && guest.joy.restart());
  }

  // ---- coming and leaving

  /** Goes at once, since nobody asks for its things any more. */
  dismiss(): void {
    for (const element of this._order.linkNode_E.splice(0)) element.changeThingState();
    this.node.destroy();
  }
  playAni(motion: CardMotion, done?: () => void): void {
    this._beforeApearAnim();
    this.ani.stop();
    this.ani.playAsync(this._getAnimName(motion)).then(done);
    if (motion !== CardMotion.LEAVE) return;
    const { eventMgr } = services;
    this._initCryStal();
    playSound(AudioName.ORDER_DIAMOND_FLY);
    eventMgr.emit(EVT.ORDER_DOG_SPIN, ['happy2', false, 'idle2', true]);
  }
  protected _beforeApearAnim(): void {}
  protected _getAnimName(motion: CardMotion): string {
    const isSmall = this._length === 1;
    if (motion === CardMotion.LEAVE) return isSmall ? 'anim_renwulan_004_suoxiao' : 'anim_renwulan_006_suoxiao2';
    return isSmall ? 'anim_renwulan_003_fangda' : 'anim_renwulan_005_fangda2';
  }
  private _initCryStal(): void {
    const { count, countPass, crystal_top, crystalTopPass } = this;
    const from = (count ?? countPass)?.node.worldPosition ?? { x: 0, y: 0 };
    for (const header of [crystal_top, crystalTopPass]) if (header) header.active = false;
    const layer = services.effectLayer?.node ?? this.node.parent!;
    const crystal = layer.add(this.item.build());
    crystal.worldPosition = from;
    crystal.getComponent(ItemCtrl)!.posToDogInMerge();
  }
}
