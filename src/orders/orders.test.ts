import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { BLUE_FEATHER, FEATHER_PEN, GOLDEN_CLOVER, HUT, MAILBOX, POCKET, POTTED_HERB } from '../app/testing/kinds.ts';
import { openScene } from '../app/testing/openScene.ts';
import { lift, release } from '../board/actions/drag.ts';
import { E_curView } from '../core/E_curView.ts';
import { EVT } from '../core/EVT.ts';
import { Component } from '../engine/Component.ts';
import type { Node } from '../engine/Node.ts';
import { make, node, Prefab } from '../engine/prefab.ts';
import type { TaskItem } from '../estate/data/TaskItem.ts';
import { CMD } from '../net/schema/CMD.ts';
import { BOARD_ID, PropertyType } from '../net/schema/enums.ts';
import { errcode } from '../net/schema/errcode.ts';
import { Dog } from './Dog.ts';
import type { OrderData } from './OrderData.ts';

const { CMD_NEW_SUBMIT_ORDER_REQ, CMD_NEW_SUBMIT_ORDER_RSP } = CMD;
/** what the first guest wants */
const FIRST = FEATHER_PEN;
/** until the next guest stands there */
const FEAST = 3;

let scene: Awaited<ReturnType<typeof openScene>>;
let orders: OrderData[];
beforeEach(async () => {
  scene = await openScene();
  ({ orders } = scene.game.moduleManager.orderModule);
});

afterEach(() => void vi.restoreAllMocks());

/** The guests after the tutorial, and a board for them. */
async function openGarden(things: Parameters<typeof scene.player.arrange>[0]) {
  const { account, moduleManager, eventMgr } = scene.game;
  account.orderPlaces = { 100: 2 };
  await scene.player.arrange({ 61: POCKET, ...things });
  eventMgr.emit(EVT.ESTATE_STAR_GROW_COMPLETE, { from: 0, to: 0 });
  await scene.world.until(() => moduleManager.orderModule.orders.length > 1);
  await scene.world.pass(1);
}
const wanted = ({ orderAttr }: OrderData) => orderAttr!.orders.map(({ id, count }) => [id, count]);
const counts = ({ linkNode_E }: OrderData) => linkNode_E.map(({ count }) => count.text);
const buttonOf = ({ linkNode }: OrderData): Node => linkNode!.node.find('order_tray/lay_node/ctrl/commit')!;
const crystals = () => {
  const { account, dataManager, propertyUI } = scene.game;
  const { shown } = propertyUI!.counters.find(({ type }) => type === PropertyType.Crystal)!.number;
  return [account.wallet[PropertyType.Crystal], dataManager.property.crystal, shown];
};
/** whether orders and things are the same on both sides */
function agrees(): boolean {
  const { account, dataManager } = scene.game;
  const grids = dataManager.getBoardDataByID(BOARD_ID.MAIN)!.gridsOnBoard;
  const isSame = account.boards[0]!.cells.every(({ Item }, cell) => (grids[cell]!.thing?.id ?? 0) === Item!.Id);
  return (
    isSame &&
    orders.every(({ chainID, orderAttr }) => {
      const place = account.orderPlaces[chainID] ?? 0;
      return orderAttr!.id === chainID + 1 + place;
    })
  );
}

test('what a guest wants is marked; one tap hands it in, his crystals land in the top bar and the next guest comes', async () => {
  const { world, player, tap } = scene;
  const [first] = orders;
  expect([wanted(first!), counts(first!), buttonOf(first!).active]).toEqual([[[FIRST, 1]], ['0/1'], false]);
  await player.arrange({ 3: FIRST, 4: POCKET });
  await world.pass(0.5);
  const marks = [3, 4].map((cell) => player.thing(cell)!.linkedOrder.length);
  expect([marks, counts(first!), buttonOf(first!).active]).toEqual([[1, 0], ['1/1'], true]);

  const pay = first!.orderAttr!.rewards[0]!.Num;
  await tap(buttonOf(first!));
  await world.pass(0.2);
  expect([player.kind(3), ...crystals()]).toEqual([0, pay, pay, 0]);
  await world.pass(FEAST);
  expect([crystals(), agrees()]).toEqual([[pay, pay, pay], true]);
  expect([orders.map(wanted), first!.linkNode!.isValid]).toEqual([[[[38, 1]]], false]);
  expect(world.errors).toEqual([]);
});

test.each<[string, () => void, isPaid: boolean]>([
  [
    'refused',
    () => {
      for (let i = 0; i < 3; i++) scene.game.server.refuseNext(CMD_NEW_SUBMIT_ORDER_REQ, errcode.ERR_ORDER_FAILED);
    },
    false,
  ],
  ['lost on its way', () => lose('up', 1), true],
  ['paid, but the answer is lost', () => lose('down', 1), true],
  ['paid, but no answer ever comes', () => lose('down', 3), true],
  ['tapped twice', () => scene.tap(buttonOf(orders[0]!)), true],
])('a submission that is %s leaves both sides equal, and is paid once at most', async (_, fault, isPaid) => {
  const { world, player, tap } = scene;
  await player.arrange({ 3: FIRST, 4: POCKET });
  await world.pass(0.5);
  const [first] = orders;
  const pay = first!.orderAttr!.rewards[0]!.Num;
  fault();
  tap(buttonOf(first!));
  await world.pass(40);
  const total = isPaid ? pay : 0;
  expect([crystals(), agrees(), player.kind(3)]).toEqual([[total, total, total], true, isPaid ? 0 : FIRST]);
  if (isPaid) return;
  expect([first!.commit, buttonOf(first!).active, player.thing(3)!.linkedOrder.length]).toEqual([false, true, 1]);
  await tap(buttonOf(first!));
  await world.pass(FEAST);
  expect([crystals(), agrees()]).toEqual([[pay, pay, pay], true]);
});
function lose(way: 'up' | 'down', times: number): void {
  const command = way === 'up' ? CMD_NEW_SUBMIT_ORDER_REQ : CMD_NEW_SUBMIT_ORDER_RSP;
  let left = times;
  scene.game.line.fate = ({ Head }, itsWay) =>
    itsWay === way && Head!.Cmd === command && left-- > 0 ? 'drop' : 'pass';
}

test('until the server answers, nobody moves, merges, uses or sells what was handed in', async () => {
  const { world, player, game, tap } = scene;
  await player.arrange({ 3: FIRST, 4: FIRST, 5: FIRST, 6: POCKET });
  await world.pass(0.5);
  await player.drag(3, 20);
  const [first] = orders;
  game.line.hold();
  await tap(buttonOf(first!));
  await world.frames(3);
  const held = player.thing(20)!.isUsing ? 20 : [4, 5].find((cell) => player.thing(cell)!.isUsing)!;
  expect([3, 4, 5, 20].filter((cell) => player.thing(cell)?.linkedOrder.length)).toEqual([]);
  const other = [4, 5].find((cell) => cell !== held)!;
  await player.drag(held, 30);
  await player.drag(other, held);
  await player.sell(held);
  expect([player.kind(held), player.kind(other), player.kind(30)]).toEqual([FIRST, FIRST, 0]);
  game.line.release();
  await world.pass(FEAST);
  expect([player.kind(held), player.kind(other), agrees()]).toEqual([0, FIRST, true]);
});

test('cards that are ready stand in front, and a thing too many stays on the board', async () => {
  const { world, player, tap } = scene;
  await openGarden({ 3: BLUE_FEATHER, 4: GOLDEN_CLOVER, 5: GOLDEN_CLOVER });
  expect(orders.map(wanted)).toEqual([[[BLUE_FEATHER, 1]], [[GOLDEN_CLOVER, 1]]]);
  const [pens, leaves] = orders;
  await player.sell(3);
  await world.pass(0.2);
  expect([pens!.complete, buttonOf(pens!).active, leaves!.linkNode!.node.siblingIndex]).toEqual([false, false, 0]);
  await tap(buttonOf(leaves!));
  await world.pass(FEAST);
  expect([player.board.thingsOnBoard.filter(({ id }) => id === GOLDEN_CLOVER).length, agrees()]).toEqual([1, true]);
});

test('orders that come while the board is hidden count its things when it is shown', async () => {
  const { game, player } = scene;
  game.dataManager.curView = E_curView.Estate;
  await openGarden({ 3: BLUE_FEATHER });
  expect(orders.map(counts)).toEqual([['0/1'], ['0/1']]);
  game.dataManager.curView = E_curView.Merge;
  game.eventMgr.emit(EVT.ORDER_REFRESH);
  expect([orders.map(counts), player.thing(3)!.linkedOrder.length]).toEqual([[['1/1'], ['0/1']], 1]);
});

test.each([
  ['flies', true],
  ['is held', false],
])('a guest also counts what %s when he comes', async (_, isDropped) => {
  const { game, player, world } = scene;
  game.account.orderPlaces = { 100: 2 };
  await player.arrange({ 3: BLUE_FEATHER, 61: POCKET });
  game.eventMgr.emit(EVT.ESTATE_STAR_GROW_COMPLETE, { from: 0, to: 0 });
  const feather = player.thing(3)!;
  lift(feather);
  if (isDropped) release(feather, 3);
  await world.until(() => orders.length === 2);
  if (!isDropped) release(feather, 3);
  await world.pass(1);
  expect([orders.map(counts), feather.linkedOrder.length]).toEqual([[['1/1'], ['0/1']], 1]);
});

test('an order that is tapped while a finger holds its thing is given back, and can be handed in after that', async () => {
  const { player, world, tap } = scene;
  await player.arrange({ 3: FIRST, 4: POCKET });
  await world.pass(0.5);
  const [first] = orders;
  const pen = player.thing(3)!;
  lift(pen);
  await tap(buttonOf(first!));
  release(pen, 3);
  await world.pass(1);
  expect([counts(first!), first!.commit, buttonOf(first!).active]).toEqual([['1/1'], false, true]);
  await tap(buttonOf(first!));
  await world.pass(FEAST);
  expect([player.kind(3), agrees()]).toEqual([0, true]);
});

test('an order takes what lies on the board while a finger holds another such thing', async () => {
  const { player, world, tap } = scene;
  await player.arrange({ 3: FIRST, 4: POCKET, 5: FIRST });
  await world.pass(0.5);
  const pen = player.thing(3)!;
  lift(pen);
  await tap(buttonOf(orders[0]!));
  await world.pass(FEAST);
  release(pen, 3);
  await world.pass(0.5);
  expect([player.kinds(3, 5), agrees()]).toEqual([[FIRST, 0], true]);
});

test('a guest who moves into sight when another one goes is seen', async () => {
  const { game, world } = scene;
  game.guideManager!.pause();
  game.account.wallet[PropertyType.Star] = 40; // more guests than the bar shows at once
  await openGarden([MAILBOX, HUT, 135, 155]);
  const { node } = game.moduleManager.orderModule.ctrl!;
  const seen = () => node.children.filter(({ active, children }) => active && children[0]!.active).length;
  const before = seen();
  orders.find(({ linkNode }) => !linkNode!.node.siblingIndex)!.linkNode!.dismiss();
  await world.frames(2);
  expect([before < orders.length, seen()]).toEqual([true, before]);
});

test('a guest who comes while the store covers the board can be served at once after that', async () => {
  const { game, player, tap, world } = scene;
  const { transition } = game.gameManager!;
  await player.arrange({ 3: FIRST, 4: POTTED_HERB, 5: POCKET });
  await world.pass(0.5);
  await tap(buttonOf(orders[0]!));
  transition.onFullScreenViewShow();
  await world.pass(FEAST);
  transition.onFullScreenViewHide();
  await world.pass(0.5);
  await tap(buttonOf(orders[0]!));
  await world.pass(FEAST);
  expect([player.kind(3), player.kind(4), agrees()]).toEqual([0, 0, true]);
});

/** Stands in for the way to the estate. */
class Shortcut extends Component {
  static override readonly type = 'TaskInOrderHandler';
  task: unknown = null;
  setIndexChangedCallback = () => {};
  changeTaskIndex = () => {};
  clearSpriteFrame = () => {};
}
test('the bar leads to what can be built, as soon as there are crystals for it', () => {
  const { dataManager, estateManager, eventMgr, moduleManager } = scene.game;
  const bar = moduleManager.orderModule.ctrl!;
  bar.taskBubble = new Prefab(() => node('task', {}, [make(Shortcut)]));
  const task = (CostNum: number) => ({ taskDef: { CostNum } }) as TaskItem;
  const [first, cheap] = [task(20), task(5)];
  vi.spyOn(estateManager, 'getCurTasks').mockReturnValue([first, cheap]);
  vi.spyOn(estateManager, 'getCheapTask').mockReturnValue(cheap);
  const shown = (crystals: number, fallsBack?: boolean) => {
    dataManager.property.setCrystal(crystals);
    eventMgr.emit(EVT.TASK_IN_ORDER_UPDATE, fallsBack);
    return bar.taskHandler?.node.active ? bar.taskHandler.task : null;
  };
  expect([shown(10), shown(10, true), shown(20, true), shown(4, true)]).toEqual([null, cheap, first, null]);
  dataManager.changePropertyItem([{ Type: PropertyType.Crystal, Num: 20 }]); // as after a lost answer, without icons
  expect(bar.taskHandler!.node.active).toBe(true);
});

test('the mascot falls asleep after a minute, wakes at a touch, and is glad with every guest', async () => {
  const { world, game, player } = scene;
  const pose = () => Dog.instance!.dog.getCurrent();
  const touch = () => game.eventMgr.emit(EVT.ORDER_DOG_SPIN, ['idle2', true]);
  touch();
  await world.pass(59);
  touch();
  await world.pass(55);
  expect(pose()).toBe('idle2');
  await world.pass(10);
  expect(pose()).toBe('sleep');
  touch();
  expect(pose()).toBe('idle2');
  await player.arrange({ 3: FIRST, 4: POCKET });
  await world.pass(0.5);
  await scene.tap(buttonOf(orders[0]!));
  await world.until(() => pose() === 'happy2');
  await world.pass(2);
  expect(pose()).toBe('idle2');
});

test('a bar without guests tells for how many stars the next ones come, also when that has changed', () => {
  const { orderModule } = scene.game.moduleManager;
  const { node, lbTips } = orderModule.ctrl!.orderUnlockTips!;
  orders.length = 0;
  const told = (stars: number) => {
    orderModule.newOrdersUnlockStarNum = stars;
    orderModule.ctrl!.refreshOrderUnlockTips();
    return node.active && lbTips.text.match(/\d+/)?.[0];
  };
  expect([told(5), told(8), told(0)]).toEqual(['5', '8', false]);
});
