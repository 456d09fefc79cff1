import { E_Guide } from '../../board/guide/E_Guide.ts';
import { PROD_TYPE } from '../../board/producer/PROD_TYPE.ts';
import type { Thing } from '../../board/Thing.ts';
import { services } from '../../core/services.ts';
import type { Node } from '../../engine/Node.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';

/** The producer that a tap should empty next: one that brings what the orders need, or any. */
export function findProducer(): Thing | undefined {
  const { dataManager, moduleManager } = services;
  const board = dataManager.getBoardDataByID(BOARD_ID.MAIN);
  if (!board || dataManager.findEmptyGrid(BOARD_ID.MAIN, true) === -1) return;
  const ready = board.thingsOnBoard.filter(
    ({ prod, isNormal }) =>
      isNormal && prod?.isValid(PROD_TYPE.PASSIVE) && prod.state[PROD_TYPE.PASSIVE].content > 0 && !prod.lacksPower,
  );
  const needed = moduleManager.orderModule.orders.flatMap(({ orderAttr }) => orderAttr?.orders ?? []);
  const categories = new Set(needed.map(({ id }) => dataManager.findThingAttr(id)?.category ?? 0));
  for (const category of categories) {
    const first = dataManager.findThingAttr(category, 1);
    for (const kind of first ? dataManager.getProduce(first) : []) {
      const found = ready.find(({ id }) => id === kind);
      if (!found) continue;
      const alike = ready.filter(({ attr }) => attr.category === found.attr.category);
      return alike.reduce((best, thing) => (thing.attr.level > best.attr.level ? thing : best));
    }
  }
  return ready[0];
}

interface EstateTarget {
  readonly hint: E_Guide;
  readonly node: Node;
  readonly clip?: string;
}

/** Where a player in the estate should go on: to the next stage, to what can be built, or to the board. */
export function findEstateTarget(nodes: ReadonlyMap<E_Guide, Node>): EstateTarget | null {
  const { estateManager, dataManager } = services;
  const { crystal, power } = dataManager.property;
  const entered = (hint: E_Guide) => {
    const node = nodes.get(hint);
    return node?.isValid && node.activeInTree ? node : null;
  };
  if (estateManager.viewCtrl?.uiCtrl?.isPanelOpen) return null; // the finger would cover its buttons
  const next = entered(E_Guide.estate_next_stage);
  if (next) return { hint: E_Guide.estate_next_stage, node: next };
  const { _taskBubbles = [], cameraCtrl } = estateManager.viewCtrl ?? {};
  const away = ({ node }: { node: Node }) => Math.hypot(node.x - cameraCtrl!.node.x, node.y - cameraCtrl!.node.y);
  // the nearest, since the others may be under the edges' buttons
  const [bubble] = _taskBubbles
    .filter(({ task, node }) => node.activeInTree && (task?.taskDef?.CostNum ?? Number.POSITIVE_INFINITY) <= crystal)
    .sort((a, b) => away(a) - away(b));
  const back = entered(E_Guide.estate_two);
  if (bubble && back) return { hint: E_Guide.estate_two, node: back, clip: 'liftdown_dianji2' };
  if (bubble) return { hint: E_Guide.estate_two, node: bubble.node };
  const toBoard = entered(E_Guide.goMerge);
  return toBoard && power > 0 ? { hint: E_Guide.goMerge, node: toBoard } : null;
}
