import { BaseComponent } from '../../core/BaseComponent.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import type { Rect } from '../../engine/math.ts';
import type { Node } from '../../engine/Node.ts';
import { screen } from '../../engine/screen.ts';
import type { Button } from '../../engine/ui/Button.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import type { OrderTray } from '../../orders/OrderTray.ts';
import { StepType } from './GuideStep.ts';

/** how far the window reaches beyond what the player has to touch */
const AROUND = 8;
/** between the window and what the dog says above it, or below it, where the finger needs room */
const ABOVE = 36;
const BELOW = 130;

/** What the tutorial shows at one step. Its own place and size are those of the window in the dark. */
export class NoviceStep extends BaseComponent {
  static override readonly type = 'guide.NoviceStep';
  /** the number of the step */
  index = 0;
  /** lifts what the player has to touch above the dark */
  isHighLight = false;
  isMask = true;
  /** opens the touch window also where nothing is merged or produced */
  lucencyMask = true;
  /** where the finger points, and where touches reach the game */
  touch!: Node;
  /** where the dog speaks */
  noviceTip!: Node;
  /** takes the tap in place of the game */
  btn_trigger: Button | null = null;

  protected onLoad(): void {
    const trigger = this.btn_trigger?.node;
    if (trigger) trigger.active = false;
    trigger?.on('click', this.hand, this);
  }

  /** Hands the order in; one that isn't taken keeps the button. */
  private hand(): void {
    const { eventMgr, moduleManager } = services;
    eventMgr.emit(EVT.GUIDE_TOUCH_FUNC, this.index + 1);
    if (moduleManager.orderModule.orders.some(({ commit }) => commit)) this.btn_trigger!.node.active = false;
    else eventMgr.emit(EVT.FIRST_LOGIN_GUIDE_REFRESH, this.index);
  }

  // ---- what the player has to touch

  /** the card of an order that can be handed in */
  private get card(): OrderTray | null {
    const ready = services.moduleManager.orderModule.orders.find(({ complete, commit }) => complete && !commit);
    return ready?.linkNode?.isValid ? ready.linkNode : null;
  }
  get HighLightNode(): Node | null {
    return this.index === 0 ? (services.gameManager?.estateUI.btnGotoMerge.node ?? null) : (this.card?.card ?? null);
  }
  get getFingerTouchPos(): Node {
    return (this.index === 0 && this.HighLightNode) || this.touch;
  }
  private get targets(): readonly (Node | null | undefined)[] {
    const { dataManager } = services;
    const { stepType, fromGridIndex, toGridIndex } = dataManager.guideStep[this.index]!;
    if (stepType === StepType.E_TOUCH) return [this.index === 0 ? this.HighLightNode : this.card?.node];
    const cells = stepType === StepType.E_MERGE ? [fromGridIndex, toGridIndex] : [fromGridIndex];
    return cells.map(cellNode);
  }

  /** the upper edge of the cell where a product lands, which the dog may speak of */
  private get landing(): number {
    const { stepType, toGridIndex } = services.dataManager.guideStep[this.index]!;
    const box = stepType === StepType.E_PRODUCE ? cellNode(toGridIndex)?.worldBox : null;
    return box ? box.y + box.height : Number.NEGATIVE_INFINITY;
  }

  /** Takes its places from what the player has to touch; tells whether that is there. */
  settle(tipHeight: number): boolean {
    const { node, touch, noviceTip, btn_trigger } = this;
    const boxes = this.targets.map((target) => (target?.activeInTree ? target.worldBox : null));
    if (!boxes.every((box) => box !== null)) return false;
    const left = Math.min(...boxes.map(({ x }) => x)) - AROUND;
    const bottom = Math.min(...boxes.map(({ y }) => y)) - AROUND;
    const width = Math.max(...boxes.map((box) => box.x + box.width)) + AROUND - left;
    const height = Math.max(...boxes.map((box) => box.y + box.height)) + AROUND - bottom;
    cover(node, { x: left, y: bottom, width, height });
    cover(touch, { x: left, y: bottom, width, height });
    if (btn_trigger) {
      cover(btn_trigger.node, { x: left, y: bottom, width, height });
      const button = this.card?.commit.node;
      if (button) touch.worldPosition = button.worldPosition;
    }
    const top = Math.max(bottom + height, this.landing);
    const highest = screen.height / 2 - screen.covered.top;
    const fitsAbove = top + ABOVE + tipHeight <= highest;
    noviceTip.worldPosition = {
      x: 0,
      y: fitsAbove ? top + ABOVE + tipHeight / 2 : bottom - BELOW - tipHeight / 2,
    };
    return true;
  }
}

const cellNode = (cell: number): Node | null | undefined =>
  services.dataManager.getBoardDataByID(BOARD_ID.MAIN)?.gridsOnBoard[cell]?.gridCtrl;

function cover(node: Node, { x, y, width, height }: Rect): void {
  node.setSize(width, height);
  node.worldPosition = { x: x + width / 2, y: y + height / 2 };
}
