import type { BoardData } from '../../board/BoardData.ts';
import { E_Guide } from '../../board/guide/E_Guide.ts';
import { GridCtrl } from '../../board/screen/GridCtrl.ts';
import type { Thing } from '../../board/Thing.ts';
import { ThingUI } from '../../board/things/ThingUI.ts';
import { isFree, isOccupied } from '../../core/attention.ts';
import { BaseComponent } from '../../core/BaseComponent.ts';
import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { instances } from '../../core/Singleton.ts';
import { services } from '../../core/services.ts';
import { Camera } from '../../engine/Camera.ts';
import { middle, type Point } from '../../engine/math.ts';
import type { Skeleton } from '../../engine/motion/Skeleton.ts';
import type { Node } from '../../engine/Node.ts';
import { Touch } from '../../engine/Touch.ts';
import type { EstateUICtrl } from '../../estate/hud/EstateUICtrl.ts';
import { BOARD_ID, type UserGuidesType } from '../../net/schema/enums.ts';
import type { OrderData } from '../../orders/OrderData.ts';
import { findPair, missesOne, type Pair } from './findPair.ts';
import { HintList } from './HintList.ts';
import { findEstateTarget, findProducer } from './targets.ts';

/** seconds in which the player does nothing */
const IDLE = 1.5;
/** until the order bar has scrolled, and before that until the shortcut has moved */
const SCROLLS = 0.26;
const MOVES = 0.2;
const MERGE_SCENE = 1;
const LEANS = 'anim_icons_011_Attracts';

/** Shows a player who does nothing what could be done: a finger points there, or two things lean towards each other. */
export class GuideManager extends BaseComponent {
  static override readonly type = 'GuideManager';
  finger_sk!: Skeleton;
  /** carries the finger */
  maskBtn!: Node;
  /** the targets that views have entered */
  readonly guideNode = new Map<E_Guide, Node>();
  /** the orders that one thing would complete */
  orderByOne: readonly OrderData[] = [];
  private readonly list = new HintList();
  private shown = E_Guide.none;
  private idle = 0;
  private isPaused = false;
  /** what the finger follows, and the place there */
  private target: { readonly node: Node; readonly at: Point } | null = null;
  /** what leans towards each other */
  pair: Pair | null = null;
  /** for what the order bar scrolls, which doesn't end the hint as the player's scrolling does */
  private coming = E_Guide.none;
  private isShortcutFirst = false;

  static get instance(): GuideManager | null {
    return instances.get(GuideManager) ?? null;
  }

  protected onLoad(): void {
    instances.set(GuideManager, this);
    this.finger_sk.node.active = false;
    this.maskBtn.active = false;
    this.setGuideInfo();
    this.onEvent(EVT.UPDATE_CUR_VIEW, this.end);
    this.onEvent(EVT.TRANSITION_COMPLETE, this.end); // what was there may have changed behind the curtain
    this.onEvent(EVT.ON_BEFORE_POPUP_OPEN, this.end);
    this.onEvent(EVT.GUIDE_ON_ESTATE_UI_CTRL_ON_SHOW_BACK, this.end);
    this.onEvent(EVT.GUIDE_ON_ESTATE_UI_CTRL_ON_LOAD, this.enterEstateButtons);
    this.onEvent(EVT.ON_NEWBIE_GUIDE_COMPLETE, this.pass);
    Touch.current.on('press', this.onTouchStart, this);
  }
  protected override onDestroy(): void {
    super.onDestroy();
    Touch.current.offAll(this);
    if (GuideManager.instance === this) instances.delete(GuideManager);
  }

  // ---- targets

  /** The first node of a name stays as long as it lives. */
  addGuideNode(hint: E_Guide, node: Node): void {
    if (!this.guideNode.get(hint)?.isValid) this.guideNode.set(hint, node);
  }
  private enterEstateButtons({ btnGotoMerge, btnBack }: EstateUICtrl): void {
    this.addGuideNode(E_Guide.goMerge, btnGotoMerge.node);
    this.addGuideNode(E_Guide.estate_two, btnBack.node);
  }
  get guideBoardData(): BoardData | undefined {
    return services.dataManager.getBoardDataByID(services.dataManager.curBoardViewID);
  }

  // ---- which hint comes when

  get GuideInfo() {
    return this.list.GuideInfo;
  }
  /** the stars at which the list of hints must be made anew */
  get starRequire(): number {
    return this.list.starRequire;
  }
  setGuideInfo(): void {
    const { experienceGuides, property } = services.dataManager;
    this.list.build(experienceGuides, property.star);
    this.end();
  }

  /** the hint that is shown */
  get curGuideType(): E_Guide {
    return this.shown;
  }
  set curGuideType(hint: E_Guide) {
    this.shown = hint;
    this.idle = 0;
    if (hint !== E_Guide.none) this.list.count(hint);
  }

  pause(): void {
    this.isPaused = true;
    this.end();
  }
  resume(): void {
    this.isPaused = false;
  }

  override update(dt: number): void {
    if (this.target) this.follow();
    if (this.pair && (isOccupied() || !this.isPairThere(this.pair))) this.reSetMerge();
    if (this.isShortcutFirst) this.putShortcutBack();
    if (this.shown !== E_Guide.none || !isFree()) return;
    this.idle += dt;
    if (this.idle < IDLE) return;
    this.idle = 0;
    // the next guest would push aside what is pointed at
    if (!services.moduleManager.orderModule.ctrl?.isChanging) this.pass();
  }
  private pass(): void {
    if (this.isPaused || isOccupied() || this.shown !== E_Guide.none) return;
    const { curView } = services.dataManager;
    for (const hint of this.GuideInfo) {
      const isHere = curView === (hint.TriggerScene === MERGE_SCENE ? E_curView.Merge : E_curView.Estate);
      if (isHere && this.list.isDue(hint) && this.hints[hint.GuideID]?.()) return;
    }
  }

  /** Each tells whether it has shown something. */
  private readonly hints: { readonly [Hint in E_Guide]?: () => boolean } = {
    [E_Guide.merge]: () => this.hintMerge(),
    [E_Guide.produce]: () => this.isMainBoard && this.point(E_Guide.produce, findProducer()?.thingCtrl),
    [E_Guide.gift]: () => this.hintGift(),
    [E_Guide.order]: () => this.hintOrder(),
    [E_Guide.estate_one]: () => this.isMainBoard && this.hintShortcut(E_Guide.estate_one, MOVES),
    [E_Guide.task_in_order]: () => this.hintTask(),
    [E_Guide.estate_two]: () => this.hintEstate(),
    [E_Guide.goMerge]: () => this.hintEstate(),
    [E_Guide.estate_next_stage]: () => this.hintEstate(),
  };
  private get isMainBoard(): boolean {
    return services.dataManager.curBoardViewID === BOARD_ID.MAIN;
  }
  private point(hint: E_Guide, node: Node | null | undefined, clip?: string): boolean {
    if (!node?.activeInTree) return false;
    this._setFinger(node, undefined, clip);
    this.curGuideType = hint;
    return true;
  }

  // ---- the finger

  /** Shows the finger on a node, at a place of the world if one is given, or hides it when there's no node. */
  _setFinger(node?: Node, at?: Point, clip = 'dianji'): void {
    const { finger_sk, maskBtn } = this;
    if (!node) {
      if (this.coming === E_Guide.none) this.end();
      return;
    }
    node.active = true;
    // it follows its target and never belongs to it, or it would end with it
    this.target = { node, at: at ? node.toLocal(at) : middle(node.rect) };
    if (node === maskBtn && at) maskBtn.worldPosition = at;
    maskBtn.active = finger_sk.node.active = true;
    finger_sk.setAnimation(0, clip, true);
    this.follow();
  }
  private follow(): void {
    const { node, at } = this.target!;
    const { maskBtn } = this;
    if (!node.activeInTree || isOccupied()) this.end();
    else if (node !== maskBtn) maskBtn.worldPosition = Camera.across(node, node.toWorld(at), maskBtn);
  }
  onTouchStart(): void {
    this.end();
  }
  /** Takes back whatever is shown. */
  private end(): void {
    this.coming = E_Guide.none;
    this.target = null;
    this.maskBtn.active = this.finger_sk.node.active = false;
    this.curGuideType = E_Guide.none;
    this.reSetMerge();
  }

  // ---- two things that could be merged

  private hintMerge(): boolean {
    const { guideBoardData: board } = this;
    if (this.pair || !board) return false;
    const orders = this.isMainBoard ? this._getSortOrderByIndex() : [];
    this.orderByOne = orders.filter(missesOne);
    const pair = findPair(board, orders, this.orderByOne);
    if (!pair) return false;
    const [one, two] = pair.map(viewOf) as [ThingUI, ThingUI];
    one.playAniEx(LEANS, one.node, two.node);
    two.playAniEx(LEANS, two.node, one.node);
    this.pair = pair;
    this.curGuideType = E_Guide.merge;
    return true;
  }
  private isPairThere(pair: Pair): boolean {
    const stands = (thing: Thing) =>
      !!this.guideBoardData?.thingsOnBoard.includes(thing) && !!thing.thingCtrl?.parent?.getComponent(GridCtrl);
    return pair.every(stands) && services.dataManager.canMerge(...pair);
  }
  stopMergeTween(): void {
    this.reSetMerge();
  }
  /** Ends the hint of a pair. The next one looks anew, since a guest may have come who counts those two. */
  reSetMerge(): void {
    const { pair } = this;
    if (!pair) return;
    this.pair = null;
    for (const thing of pair) viewOf(thing)?.reSetThing();
    this.curGuideType = E_Guide.none;
  }

  // ---- the order bar

  /** The orders as their cards hang on the bar. */
  _getSortOrderByIndex(): OrderData[] {
    const place = ({ linkNode }: OrderData) =>
      linkNode?.isValid ? linkNode.node.siblingIndex : Number.MAX_SAFE_INTEGER;
    return services.moduleManager.orderModule.orders.sort((a, b) => place(a) - place(b));
  }
  private hintOrder(): boolean {
    if (!this.isMainBoard) return false;
    const order = this._getSortOrderByIndex().find(({ complete, commit, linkNode }) => complete && !commit && linkNode);
    if (!order) return false;
    this.scrollTo(E_Guide.order, () => {
      const { complete, commit, linkNode } = order;
      return complete && !commit && linkNode?.isValid
        ? { card: linkNode.node, button: linkNode.node.find('order_tray/lay_node/ctrl/commit') }
        : null;
    });
    return true;
  }
  private hintGift(): boolean {
    const { guideBoardData } = this;
    if (!this.isMainBoard || !guideBoardData?.cacheThings.length) return false;
    const isFull = services.dataManager.findEmptyGrid(BOARD_ID.MAIN, true) === -1;
    return !isFull && this.point(E_Guide.gift, this.guideNode.get(E_Guide.gift));
  }
  /** Without orders only the estate is left. */
  private hintTask(): boolean {
    const { moduleManager, estateManager } = services;
    const isDue = this.isMainBoard && !moduleManager.orderModule.orders.length && estateManager.canBuild;
    return isDue && this.hintShortcut(E_Guide.task_in_order, 0);
  }
  /** Brings the way to the estate to the front of the bar. */
  private hintShortcut(hint: E_Guide, delay: number): boolean {
    const shortcut = () => {
      const node = services.moduleManager.orderModule.ctrl?.taskHandler?.node;
      return node?.active ? { card: node, button: node } : null;
    };
    if (!shortcut()) return false;
    this.isShortcutFirst = true;
    services.moduleManager.orderModule.ctrl!.taskHandler!.changeTaskIndex(true);
    this.scrollTo(hint, shortcut, delay);
    return true;
  }
  /** Not while a finger is down, or it would leave from under it. */
  private putShortcutBack(): void {
    if (this.shown !== E_Guide.none || this.coming !== E_Guide.none || Touch.current.isDown) return;
    this.isShortcutFirst = false;
    services.moduleManager.orderModule.ctrl?.taskHandler?.changeTaskIndex(false);
  }
  /** Points at something on the bar once it has scrolled there, unless the player does something first. */
  private async scrollTo(
    hint: E_Guide,
    find: () => { card: Node; button: Node | null } | null,
    delay = 0,
  ): Promise<void> {
    this.coming = hint;
    const isOver = () => !this.isValid || this.coming !== hint;
    await this.waitSeconds(delay);
    if (isOver()) return;
    const card = find()?.card;
    if (card) services.moduleManager.orderModule.ctrl?.setScrollToPos(card.siblingIndex);
    await this.waitSeconds(SCROLLS);
    if (isOver()) return;
    this.coming = E_Guide.none;
    if (isOccupied() || !this.point(hint, find()?.button)) this.end();
  }

  // ---- the estate

  /** One search serves all its hints, and those that follow may look as well. */
  private hintEstate(): boolean {
    const found = findEstateTarget(this.guideNode);
    if (found) this.point(found.hint, found.node, found.clip);
    return false;
  }

  // ---- lessons that come once

  /** They are switched off: whoever asks goes on as if there were none. */
  checkOnceGuide(_lesson: UserGuidesType): boolean {
    return false;
  }
  isGuiding(_lesson: UserGuidesType): boolean {
    return false;
  }
}

const viewOf = ({ thingCtrl }: Thing) => thingCtrl?.getComponent(ThingUI);
