import { beforeEach, expect, test } from 'vitest';
import { type BoardPlayer, startBoard } from '../app/testing/BoardPlayer.ts';
import {
  BLUE_FEATHER,
  CAMERA,
  CANDY,
  CHARM,
  CRYSTALS,
  DUST,
  FEATHER,
  FEATHER_PEN,
  HERB,
  LEAF,
  OPENED_BAG,
  POCKET,
  SCISSORS,
  TIMER,
  TWO_COINS,
} from '../app/testing/kinds.ts';
import { EVT } from '../core/EVT.ts';
import { SYNC_STATUS } from '../net/SYNC_STATUS.ts';
import { CMD } from '../net/schema/CMD.ts';
import { THING_STATUS } from '../net/schema/configEnums.ts';
import { BOARD_ID, PropertyType } from '../net/schema/enums.ts';
import { errcode } from '../net/schema/errcode.ts';
import { lift, release } from './actions/drag.ts';
import { PROD_TYPE } from './producer/PROD_TYPE.ts';
import { decideDrop } from './questions/drop.ts';

const { THING_STATUS_LOCKED_1: GREYED, THING_STATUS_LOCKED_2: BOXED, THING_STATUS_BUBBLE: BUBBLE } = THING_STATUS;
const { ACTIVE } = PROD_TYPE;

let player: BoardPlayer;
let errors: () => unknown[];
beforeEach(async () => {
  player = await startBoard();
  await player.land(); // features ask for their state
  errors = () => player.game.world.errors;
});

test("the tutorial's first moves make a producer, which brings what is written where it is written", async () => {
  await player.merge(31, 32);
  await player.merge(30, 32);
  expect(player.kinds(30, 31, 32)).toEqual([0, 0, CRYSTALS]);
  await player.merge(32, 39);
  expect(player.kinds(32, 39)).toEqual([0, POCKET]);
  await player.tap(39); // the merge has selected it
  await player.tap(39);
  expect(player.kinds(32, 31)).toEqual([LEAF, FEATHER]);
  expect(player.game.dataManager.property.power).toBe(98);
  await player.settle();
  expect(player.kindsAtServer(30, 31, 32, 39)).toEqual([0, FEATHER, LEAF, POCKET]);
  expect(errors()).toEqual([]);
});

test.each([
  ['two of a kind', FEATHER, FEATHER, 'merge'],
  ['a greyed one of the kind', FEATHER, { Id: FEATHER, Status: GREYED }, 'merge'],
  ['a boxed one of the kind', FEATHER, { Id: FEATHER, Status: BOXED }, 'back'],
  ['a bubble with the kind', FEATHER, { Id: FEATHER, Status: BUBBLE }, 'expel'],
  ['another kind', FEATHER, BLUE_FEATHER, 'expel'],
  ['a greyed other kind', FEATHER, { Id: BLUE_FEATHER, Status: GREYED }, 'back'],
  ['nothing', FEATHER, 0, 'move'],
  ['scissors on something of level 2', SCISSORS, BLUE_FEATHER, 'split'],
  ['scissors on something of level 1', SCISSORS, FEATHER, 'expel'],
  ['scissors on something greyed', SCISSORS, { Id: BLUE_FEATHER, Status: GREYED }, 'back'],
  ['a charm on a producer', CHARM, POCKET, 'charge'],
  ['a charm on a plain thing', CHARM, FEATHER, 'expel'],
  ['a copy item on a low thing', CAMERA, FEATHER, 'copy'],
  ['a clock on a full producer', { Id: TIMER, AccSecLeft: 900 }, POCKET, 'expel'],
  ['a clock on an empty one', { Id: TIMER, AccSecLeft: 900 }, { Id: POCKET, CdStart_1: '9999999999' }, 'clock'],
  ['two new clocks', { Id: TIMER, AccSecLeft: 900 }, { Id: TIMER, AccSecLeft: 900 }, 'merge'],
  ['two clocks, one of them used', { Id: TIMER, AccSecLeft: 900 }, { Id: TIMER, AccSecLeft: 9 }, 'expel'],
  ['two opened silk bags', OPENED_BAG, OPENED_BAG, 'expel'],
  ['the highest pen, whose chain goes on', FEATHER_PEN, FEATHER_PEN, 'merge'],
])('dropped on %s', async (_, dragged, target, drop) => {
  await player.arrange({ 10: dragged, 20: target });
  expect(decideDrop(player.thing(10)!, player.board.gridsOnBoard[20]!)).toBe(drop);
});

test('a merge opens the boxes beside it, not those across the corner', async () => {
  await player.arrange({
    16: FEATHER,
    30: FEATHER,
    23: { Id: BLUE_FEATHER, Status: BOXED },
    22: { Id: BLUE_FEATHER, Status: BOXED },
  });
  await player.merge(16, 30);
  expect([player.thing(23)!.status, player.thing(22)!.status]).toEqual([GREYED, BOXED]);
});

test('a thing that pushes another aside takes its cell; on a full board they trade places', async () => {
  await player.arrange({ 0: FEATHER, 8: CANDY });
  await player.drag(0, 8);
  expect(player.kinds(8, 1)).toEqual([FEATHER, CANDY]);

  await player.arrange(Object.fromEntries(Array.from({ length: 62 }, (_, cell) => [cell, cell ? CANDY : FEATHER])));
  await player.drag(0, 8);
  expect(player.kinds(0, 8)).toEqual([CANDY, FEATHER]);
  await player.settle();
  expect(player.kindsAtServer(0, 8)).toEqual([CANDY, FEATHER]);
  expect(errors()).toEqual([]);
});

test('an active producer that is pushed aside emits where it lands', async () => {
  const { id } = player.game.dataManager.producerAttrTable.find(({ detail }) => detail[ACTIVE].valid)!;
  const walls = Object.fromEntries([22, 23, 24, 29, 31, 36, 37, 38].map((cell) => [cell, DUST]));
  await player.arrange({ ...walls, 30: { Id: id, Content_2: 1 }, 0: FEATHER });
  await player.settle();
  expect(player.thing(30)!.prod!.state[ACTIVE].content).toBe(1);
  await player.drag(0, 30);
  await player.settle();
  expect(player.kinds(30)).toEqual([FEATHER]);
  expect(player.board.thingsOnBoard.find((thing) => thing.id === id)!.prod!.state[ACTIVE].content).toBe(0);
});

test('scissors on a board without other room put the parts where tool and target were', async () => {
  const memorial = player.visit(BOARD_ID.MEMORIAL);
  await memorial.arrange(
    Object.fromEntries(Array.from({ length: 63 }, (_, i) => [i, { 26: BLUE_FEATHER, 62: SCISSORS }[i] ?? CANDY])),
  );
  await memorial.drag(62, 26);
  expect([memorial.kind(62), memorial.kind(26)]).toEqual([FEATHER, FEATHER]);
  expect(errors()).toEqual([]);
});

// Selling

test('without the gold a sale stays, and a refused one is undone', async () => {
  const { dataManager, account, line } = player.game;
  await player.arrange({ 5: FEATHER_PEN, 6: FEATHER_PEN });
  await player.sell(5);
  account.wallet[PropertyType.Gold] = 0;
  dataManager.property.gold = 0;
  await player.undoSale();
  expect(player.kind(5)).toBe(0);

  line.fate = ({ Head }, way) => (way === 'up' && Head!.Cmd === CMD.CMD_SELL_ITEM_REQ ? 'drop' : 'pass');
  await player.sell(6);
  expect(player.kind(6)).toBe(0);
  await player.settle();
  expect([player.kind(6), player.game.thingManager.tempThing]).toEqual([FEATHER_PEN, null]);
});

// Gifts, bag and reloads

test('a gift keeps its cell while the server is asked, and its id', async () => {
  const { account, line, thingManager } = player.game;
  await player.arrange({ 1: FEATHER });
  account.boards[0]!.gifts = [POCKET];
  line.hold();
  const asked = thingManager.useCacheThingToGrid(BOARD_ID.MAIN, POCKET, 0);
  await player.drag(1, 0);
  expect(player.kinds(0, 1)).toEqual([0, FEATHER]);
  line.release();
  expect(await player.finish(asked)).toBe(true);
  thingManager.addThingOnBoard(BOARD_ID.MAIN, POCKET, 0, null, false);
  await player.settle();
  expect(player.thing(0)!.uniqueID).toBe(account.boards[0]!.cells[0]!.Item!.UniqueID);
  expect(await player.finish(thingManager.useCacheThingToGrid(BOARD_ID.MAIN, POCKET, 3))).toBe(false);
  expect(player.board.gridsOnBoard[3]!.isFree).toBe(true);
});

test('the bag takes things until it is full and gives them back to the first free cell', async () => {
  const { dataManager, timeHolder } = player.game;
  const now = String(timeHolder.getTimeSec());
  await player.arrange({
    10: FEATHER,
    11: BLUE_FEATHER,
    12: FEATHER_PEN,
    13: LEAF,
    14: HERB,
    15: { Id: FEATHER, Status: BUBBLE, CdStart_1: now },
  });
  await player.drag(15, 'bag');
  for (const cell of [10, 11, 12, 13, 14]) await player.drag(cell, 'bag');
  expect([dataManager.thingsInBag.map(({ id }) => id), player.kind(14), player.kind(15)]).toEqual([
    [FEATHER, BLUE_FEATHER, FEATHER_PEN, LEAF],
    HERB,
    FEATHER,
  ]);
  await player.takeOutOfBag(1);
  expect([dataManager.thingsInBag.map(({ id }) => id), player.kind(0)]).toEqual([
    [FEATHER, FEATHER_PEN, LEAF],
    BLUE_FEATHER,
  ]);
  await player.settle();
  expect(player.game.account.bag.map(({ Item }) => Item?.Id)).toEqual([FEATHER, FEATHER_PEN, LEAF, 0]);
  expect(errors()).toEqual([]);
});

test('a merge drops one more thing when the draw is below the chance of its kind', async () => {
  const { dataManager, thingManager } = player.game;
  const [kind, [chance]] = [...dataManager.fallTable].find(([, [, entries]]) => entries[0]!.id === 0)!;
  for (const [draw, landed] of [
    [chance / 100 + 0.001, false],
    [0, true],
  ] as const) {
    await player.arrange({ 20: kind, 30: kind });
    thingManager.random = () => draw;
    await player.merge(20, 30);
    const dropped = player.board.thingsOnBoard.filter(({ gridIndex }) => gridIndex !== 30);
    expect(dropped.map(({ id, isBubble }) => [id, isBubble])).toEqual(landed ? [[player.kind(30), true]] : []);
  }
  await player.settle();
  expect(errors()).toEqual([]);
});

test('a coin is collected once, however often it is tapped and however slow the line is', async () => {
  const { dataManager, line } = player.game;
  await player.arrange({ 5: TWO_COINS });
  const gold = dataManager.property.gold;
  const amount = dataManager.itemAttrTable.find(({ id }) => id === TWO_COINS)!.use[0]!.param;
  line.hold();
  for (let i = 0; i < 4; i++) await player.tap(5);
  await player.game.world.pass(7);
  expect(player.kind(5)).toBe(TWO_COINS);
  line.release();
  await player.settle();
  expect([player.kind(5), dataManager.property.gold, errors()]).toEqual([0, gold + amount, []]);
});

test('a bag cell whose purchase had no answer is there after all', async () => {
  const { account, dataManager, line, moduleManager } = player.game;
  dataManager.property.diamond = account.wallet[PropertyType.Diamond] = 1000;
  line.fate = ({ Head }) => (Head!.Cmd === CMD.CMD_EXTEND_BAG_RSP ? 'drop' : 'pass');
  moduleManager.bagModule.bagExpand(dataManager.bagExpandTable!.Ary[0]!, PropertyType.Diamond, () => {});
  await player.settle();
  const { bagGridCount, bagGridBought, gridsInBag, property } = dataManager;
  expect([bagGridCount, bagGridBought, gridsInBag.length]).toEqual([account.bag.length, 1, account.bag.length]);
  expect(property.diamond).toBe(account.wallet[PropertyType.Diamond]);
});

test('a second tap on the price of a bag cell buys nothing', async () => {
  const { bagModule } = player.game.moduleManager;
  const { dataManager, account } = player.game;
  const row = dataManager.bagExpandTable!.Ary[0]!;
  dataManager.property.diamond = account.wallet[PropertyType.Diamond] = 1000;
  const buy = () => bagModule.bagExpand(row, PropertyType.Diamond, () => {});
  expect([buy(), buy()]).toEqual([true, false]);
  await player.settle();
  expect(account.wallet[PropertyType.Diamond]).toBe(1000 - row.Diamond);
});

test('a board that is fetched during a drag ends it', async () => {
  await player.arrange({ 5: FEATHER, 6: BLUE_FEATHER });
  const lifted = player.thing(5)!;
  expect(lift(lifted)).toBe(true);
  await player.arrange({ 5: FEATHER, 6: BLUE_FEATHER });
  expect(player.game.dataManager.movingThing).toBeNull();
  release(player.thing(6)!, 6);
  expect(player.kinds(5, 6)).toEqual([FEATHER, BLUE_FEATHER]);
});

test("an activity's board keeps what the player does while a board is fetched", async () => {
  const memorial = player.visit(BOARD_ID.MEMORIAL);
  await memorial.arrange({ 5: FEATHER, 6: BLUE_FEATHER });
  const { line, networkManager } = player.game;
  const lifted = memorial.thing(5)!;
  lift(lifted);
  await player.finish(networkManager.agent._reloadUserInfo());
  release(lifted, 15);
  await memorial.land();

  line.hold();
  const fetched = networkManager.agent._reloadActBoardInfo(BOARD_ID.MEMORIAL);
  await memorial.drag(6, 16);
  line.release();
  await player.finish(fetched);
  await player.settle();
  expect([5, 6, 15, 16].map((cell) => memorial.kind(cell))).toEqual([0, 0, FEATHER, BLUE_FEATHER]);
});

test('the steps of a refused activity board wait for that board, whatever else is fetched', async () => {
  const { account, eventMgr, line, networkManager, server, syncManager, world } = player.game;
  const memorial = player.visit(BOARD_ID.MEMORIAL);
  await memorial.arrange({ 5: FEATHER });
  const refreshed: [BOARD_ID, SYNC_STATUS][] = [];
  eventMgr.on(EVT.BOARD_REFRESH_COMPLETE, (boardId) => refreshed.push([boardId, syncManager.status]));
  account.boards[BOARD_ID.MEMORIAL]!.cells[5]!.Item = undefined; // so it refuses the move
  server.refuseNext(CMD.CMD_GET_BOARD_REQ, errcode.ERR_ACT_NOT_ONLINE);
  line.hold();
  await memorial.drag(5, 6);
  line.delay = () => 100;
  line.release();
  await world.until(() => syncManager.status !== SYNC_STATUS.NORMAL);
  networkManager.agent._reloadUserInfo();
  await player.settle();
  expect(refreshed).toEqual([
    [BOARD_ID.MAIN, SYNC_STATUS.WAIT_USER_DATA_RELOAD],
    [BOARD_ID.MEMORIAL, SYNC_STATUS.NORMAL],
  ]);
  expect([memorial.kind(5), memorial.kind(6)]).toEqual([0, 0]);
});
