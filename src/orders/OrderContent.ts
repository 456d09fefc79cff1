import { E_curView } from '../core/E_curView.ts';
import { EVT } from '../core/EVT.ts';
import { services } from '../core/services.ts';
import type { Component } from '../engine/Component.ts';
import type { Node } from '../engine/Node.ts';
import type { Prefab } from '../engine/prefab.ts';
import type { ScrollView } from '../engine/ui/ScrollView.ts';
import type { TaskItem } from '../estate/data/TaskItem.ts';
import { ModuleView } from '../ui/ModuleView.ts';
import type { OrderData } from './OrderData.ts';
import type { OrderModule } from './OrderModule.ts';
import { CardMotion, OrderTray } from './OrderTray.ts';
import type { OrderUnlockTips } from './OrderUnlockTips.ts';

/** The place of the season pass on the bar. Its cards are made in a later room. */
export interface PassSlot extends Component {
  setHost(node: Node): void;
  addOrder(order: OrderData): void;
  /** Counts the things of the current pass order anew. */
  refreshOrder(): void;
  /** Puts the pass's card first. */
  totalSort(): void;
}

/** Leads to what can be built next. It is made in a later room. */
export interface TaskShortcut extends Component {
  get task(): TaskItem | null;
  set task(task: TaskItem);
  setIndexChangedCallback(moved: () => void): void;
  /** Moves it to the front of the bar, or to its end. */
  changeTaskIndex(isFirst: boolean): void;
  /** Shows no picture. */
  clearSpriteFrame(): void;
}

const SCROLLS = 0.2;
const SETTLES = 0.04;
/** how wide the mascot and the gifts are, which stand in front of the cards */
const BESIDE = 230;
/** seconds after which a finger points at the shortcut on a bar without guests */
const POINTS = 2;

/** The order bar: its cards hang side by side on the fence. */
export class OrderContent extends ModuleView<OrderModule> {
  static override readonly type = 'OrderContent';
  orderTray!: Prefab;
  orderElem!: Prefab;
  taskBubble: Prefab | null = null;
  orderUnlockTips: OrderUnlockTips | null = null;
  scroll!: ScrollView;
  orderEx: PassSlot | null = null;
  /** none before the first task that can be paid */
  taskHandler: TaskShortcut | null = null;

  protected onLoad(): void {
    const { node, scroll, orderUnlockTips } = this;
    this.module = services.moduleManager.orderModule;
    this.onEvent(EVT.ORDER_REFRESH, this._onOrderRefresh);
    this.onEvent(EVT.TASK_IN_ORDER_UPDATE, this.getFirstTask);
    this.onEvent(EVT.ESTATE_TASK_COMPLETE, () => this.getFirstTask()); // the estate goes on to offer looks of it
    scroll.node.on('scroll-began', () => this._onScroll(), this);
    scroll.node.on('scrolling', () => this._onScroll(), this);
    node.on('size-changed', () => this._onScroll(), this);
    this.module.ctrl = this;
    this.orderEx?.setHost(node);
    if (orderUnlockTips) orderUnlockTips.node.active = false;
    this.refreshOrderUnlockTips();
  }
  protected override onDestroy(): void {
    super.onDestroy();
    if (this.module.ctrl === this) this.module.ctrl = null;
  }

  // ---- cards

  addOrderEx(order: OrderData): void {
    if (order.isPassOrder && this.orderEx) this.orderEx.addOrder(order);
    else this.addOrder(order);
    this.refreshOrderUnlockTips();
  }
  addOrder(order: OrderData): void {
    const { dataManager } = services;
    const tray = this.node.add(this.orderTray.build()).getComponent(OrderTray)!;
    tray.oc = this;
    tray.arrive(order, this.orderElem);
    if (dataManager.curView === E_curView.Merge) link(order);
    else dataManager.changeCacheOrderRefresh(order);
  }
  /** whether somebody has been served, and the next guest isn't there yet */
  get isChanging(): boolean {
    return this.node.children.some((card) => card.getComponent(OrderTray)?._order.commit);
  }
  /** Settles when the card has left. */
  removeOrder(card: Node | null): Promise<void> {
    return new Promise((resolve) => {
      const gone = () => {
        card?.destroy();
        resolve();
      };
      const tray = card?.isValid && card.getComponent(OrderTray);
      if (tray) tray.playAni(CardMotion.LEAVE, gone);
      else gone();
    });
  }
  /** Orders that came while the board was hidden count its things once it is shown. */
  private _onOrderRefresh(): void {
    for (const order of services.dataManager.getCachedOrderRefresh().splice(0))
      if (order.linkNode?.isValid) link(order);
    this.orderEx?.refreshOrder();
  }
  totalSort(): void {
    this.orderEx?.totalSort();
  }

  /** On a bar without guests a sign tells when the next ones come. */
  refreshOrderUnlockTips(): void {
    const { orderUnlockTips, module } = this;
    if (!orderUnlockTips) return;
    const isDue = !module.orders.length && !services.passportManager.order?.linkNode?.isValid;
    orderUnlockTips.node.active = isDue;
    if (!isDue) return;
    orderUnlockTips.setNewOrderUnlockStar(); // while it stands there, more stars may have come
    orderUnlockTips.node.setSiblingIndexToLast();
  }

  // ---- scrolling

  updateScroll(): void {
    this._onScroll();
  }
  /** Draws the cards in sight alone, and those that pass behind what stands at the left. */
  private _onScroll(hidesFinger = true): void {
    if (hidesFinger) services.guideManager?._setFinger();
    const { scroll } = this;
    scroll.layOut();
    const left = -scroll.offset.x;
    const right = left + scroll.content.parent!.width;
    for (const { x, width, children } of scroll.content.children)
      if (children[0]) children[0].active = x <= right && x + width >= left - BESIDE;
  }
  async setScrollToPos(index: number): Promise<void> {
    const { node, scroll } = this;
    scroll.layOut();
    const { children } = node;
    const { x } = children[index]!;
    const last = children.findLast(({ active }) => active)!;
    if (x === 0) scroll.scrollToOffset({ x });
    else scroll.scrollToShare({ x: x / last.x }, SCROLLS);
    await this.waitSeconds(SETTLES);
    if (this.isValid) this._onScroll(false);
  }

  // ---- the way to the estate

  /** Shows the task that can be built next if there are crystals for it, perhaps another one than the first. */
  getFirstTask(fallsBack = false): void {
    const { estateManager } = services;
    const [first] = estateManager.getCurTasks();
    const other = fallsBack && first ? estateManager.getCheapTask() : null;
    this.initTaskBubble([first, other].find(isPayable) ?? null);
  }
  private initTaskBubble(task: TaskItem | null): void {
    if (services.dataManager.isGuide) return;
    const { taskBubble, taskHandler } = this;
    if (!task) {
      taskHandler?.clearSpriteFrame();
      if (taskHandler) taskHandler.node.active = false;
    } else if (taskBubble) {
      const isShown = !!taskHandler?.node.active; // then a hint may have brought it to the front
      this.taskHandler ??= this.makeShortcut(taskBubble);
      this.taskHandler.node.active = true;
      this.taskHandler.task = task;
      if (!isShown) this.taskHandler.changeTaskIndex(false);
    }
  }
  private makeShortcut(prefab: Prefab): TaskShortcut {
    const made = this.node.add(prefab.build()).getComponent<TaskShortcut>('TaskInOrderHandler')!;
    made.setIndexChangedCallback(() => this._onTaskHandleIndexChanged());
    return made;
  }
  private _onTaskHandleIndexChanged(): void {
    this.orderUnlockTips?.node.setSiblingIndexToLast();
    this.scheduleOnce(this.pointAtShortcut, POINTS);
  }
  private readonly pointAtShortcut = () => {
    const { node, orderUnlockTips, taskHandler } = this;
    if (taskHandler && orderUnlockTips?.node.active)
      services.guideManager?._setFinger(node.parent!, taskHandler.node.worldPosition);
  };
}

const isPayable = (task: TaskItem | null | undefined): task is TaskItem =>
  !!task?.taskDef && task.taskDef.CostNum <= services.dataManager.property.crystal;

function link({ linkNode_E }: OrderData): void {
  for (const element of linkNode_E) element.initializeOrder();
}
