import { beforeEach, expect, test } from 'vitest';
import { BoardPlayer, startBoard } from '../app/testing/BoardPlayer.ts';
import {
  AWAKE_BALL,
  BLUE_FEATHER,
  CAMERA,
  CANDY,
  CHARM,
  CRYSTAL_BALL,
  CRYSTALS,
  DUST,
  FEATHER,
  FEATHER_PEN,
  HEAP_OF_COINS,
  HERB,
  HUT,
  LEAF,
  LOTS,
  MAILBOX,
  NEST,
  OPENED_BAG,
  PEACOCK,
  POCKET,
  SCISSORS,
  SILK_BAG,
  STACK_OF_COINS,
  TIMER,
  TWO_COINS,
  WIND_CHIME,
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
const { ACTIVE, PASSIVE } = PROD_TYPE;

let player: BoardPlayer;
let errors: () => unknown[];
beforeEach(async () => {
  player = await startBoard();
  await player.land(); // features ask for their state
  errors = () => player.game.world.errors;
  const pocket = player.game.dataManager.producerAttrTable.find(({ id }) => id === POCKET)!;
  Object.assign(pocket.detail[PASSIVE], { full: 60, recover: 20, cd: 120 });
});

/** the kinds on some cells, here and at the server */
const kinds = (...cells: number[]) => cells.map((cell) => player.kind(cell));
const serverKinds = (...cells: number[]) =>
  cells.map((cell) => player.game.account.boards[0]!.cells[cell]?.Item?.Id ?? 0);

function visitMemorial(): BoardPlayer {
  player.game.dataManager.curBoardViewID = BOARD_ID.MEMORIAL;
  return new BoardPlayer(player.game, BOARD_ID.MEMORIAL);
}

test("the tutorial's first moves make a producer, which brings what is written where it is written", async () => {
  await player.merge(31, 32);
  await player.merge(30, 32);
  expect(kinds(30, 31, 32)).toEqual([0, 0, CRYSTALS]);
  await player.merge(32, 39);
  expect(kinds(32, 39)).toEqual([0, POCKET]);
  await player.tap(39); // the merge has selected it
  await player.tap(39);
  expect(kinds(32, 31)).toEqual([LEAF, FEATHER]);
  expect(player.game.dataManager.property.power).toBe(98);
  await player.settle();
  expect(serverKinds(30, 31, 32, 39)).toEqual([0, FEATHER, LEAF, POCKET]);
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
  expect(kinds(8, 1)).toEqual([FEATHER, CANDY]);

  await player.arrange(Object.fromEntries(Array.from({ length: 62 }, (_, cell) => [cell, cell ? CANDY : FEATHER])));
  await player.drag(0, 8);
  expect(kinds(0, 8)).toEqual([CANDY, FEATHER]);
  await player.settle();
  expect(serverKinds(0, 8)).toEqual([CANDY, FEATHER]);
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
  expect(kinds(30)).toEqual([FEATHER]);
  expect(player.board.thingsOnBoard.find((thing) => thing.id === id)!.prod!.state[ACTIVE].content).toBe(0);
});

test('scissors on a board without other room put the parts where tool and target were', async () => {
  const memorial = visitMemorial();
  await memorial.arrange(
    Object.fromEntries(Array.from({ length: 63 }, (_, i) => [i, { 26: BLUE_FEATHER, 62: SCISSORS }[i] ?? CANDY])),
  );
  await memorial.drag(62, 26);
  expect([memorial.kind(62), memorial.kind(26)]).toEqual([FEATHER, FEATHER]);
  expect(errors()).toEqual([]);
});

// Time

const contents = (cell: number) => player.thing(cell)!.prod!.state[PASSIVE].content;

test.each([
  ['full after enough of them', 58, 3.5, 60, 0],
  ['with half of one left over', 0, 2.5, 40, 60],
  ['untouched before the first', 10, 0.5, 10, 60],
])('a producer loaded some cool-downs after its start is %s', async (_, content, cycles, expected, left) => {
  const start = player.game.timeHolder.getTimeSec() - cycles * 120;
  await player.arrange({ 5: { Id: POCKET, Content_1: content, CdStart_1: String(start) } });
  const state = player.thing(5)!.prod!.state[PASSIVE];
  expect([state.content, Math.round(state.cd / 10) * 10]).toEqual([expected, left]);
});

test('ten cool-downs bring the same in the foreground, in the background and while the machine sleeps', async () => {
  const { account, timeHolder, world } = player.game;
  const wait = {
    watched: () => world.pass(1210),
    away: () => player.leaveFor(1210),
    // nobody tells of it but the clocks
    asleep: async () => {
      world.timers.now += 1_210_000;
      await world.pass(10);
    },
  };
  for (const [way, pass] of Object.entries(wait)) {
    await player.arrange({ 5: POCKET });
    const { prod } = player.thing(5)!;
    // a level that needs more than ten of them
    Object.assign(prod!.attr.detail[PASSIVE], { full: 100, recover: 5 });
    prod!.load(PASSIVE, 0, timeHolder.getTimeSec());
    const start = prod!.state[PASSIVE].cd_start;
    await pass();
    await world.pass(2);
    await player.settle();
    const { content, cd_start } = prod!.state[PASSIVE];
    const served = account.boards[0]!.cells[5]!.Item!.Content_1;
    expect([way, content, served, cd_start - start]).toEqual([way, 50, 50, 1200]);
  }
});

test('beside a running area-speed item waiting takes half as long, also while the player is away', async () => {
  const start = player.game.timeHolder.getTimeSec();
  await player.arrange({
    10: WIND_CHIME,
    11: { Id: HUT, CdStart_1: String(start) },
    60: { Id: HUT, CdStart_1: String(start) },
  });
  await player.tap(10);
  await player.tap(10);
  const near = player.thing(11)!.prod!.state[PASSIVE];
  const far = player.thing(60)!.prod!.state[PASSIVE];
  const gain = () => Math.round(far.cd - near.cd);
  await player.game.world.pass(30);
  expect(gain()).toBeGreaterThan(28);
  expect(gain()).toBeLessThan(32);
  expect(Math.abs(far.cd_start - near.cd_start - gain())).toBeLessThan(2);

  await player.leaveFor(800); // the item runs for 600 seconds
  await player.game.world.pass(3);
  expect([player.kind(10), player.thing(11)!.accSince]).toEqual([0, 0]);
  // the far one had a refill after 900 seconds less: both starts tell how much time was gained
  expect(Math.abs(((far.cd_start - near.cd_start + 9000) % 900) - 600)).toBeLessThan(3);
  await player.settle();
  expect(errors()).toEqual([]);
});

test('what a speed-up gave while the player was away comes once, also after a new start', async () => {
  const { networkManager, timeHolder } = player.game;
  await player.arrange({ 10: WIND_CHIME, 11: { Id: HUT, CdStart_1: String(timeHolder.getTimeSec() - 800) } });
  await player.tap(10);
  await player.tap(10);
  await player.leaveFor(300); // a refill comes meanwhile, of which the server is told
  await player.settle();
  const left = () => player.thing(11)!.prod!.state[PASSIVE].cd;
  const before = left();
  await player.finish(networkManager.agent._reloadUserInfo());
  expect(Math.abs(left() - before)).toBeLessThan(5);
});

test('a speed-up on a type that neither refills nor waits ends', async () => {
  await player.arrange({ 5: POCKET });
  const { prod } = player.thing(5)!;
  Object.assign(prod!.attr.detail[PASSIVE], { cd: 0, recover: 0 });
  prod!.state[PASSIVE].content = 1;
  player.thing(5)!.reduceCD(1000);
  expect(contents(5)).toBe(1);
});

test('a bubble bursts after a minute, a silk bag opens after its time', async () => {
  const now = String(player.game.timeHolder.getTimeSec());
  await player.arrange({
    5: { Id: FEATHER_PEN, Status: BUBBLE, CdStart_1: now },
    6: { Id: SILK_BAG, CdStart_1: now },
    7: SILK_BAG,
  });
  await player.game.world.pass(55);
  expect(kinds(5, 6, 7)).toEqual([FEATHER_PEN, SILK_BAG, SILK_BAG]);
  await player.game.world.pass(10);
  expect(kinds(5, 6, 7)).toEqual([STACK_OF_COINS, SILK_BAG, SILK_BAG]);
  await player.leaveFor(250);
  expect(kinds(5, 6, 7)).toEqual([STACK_OF_COINS, OPENED_BAG, SILK_BAG]);
  await player.settle();
  expect(serverKinds(5, 6, 7)).toEqual([STACK_OF_COINS, OPENED_BAG, SILK_BAG]);
});

test('what comes out of a bubble is as good as new, also after the board was fetched anew', async () => {
  const { account, dataManager, networkManager, timeHolder } = player.game;
  account.wallet[PropertyType.Diamond] = dataManager.property.diamond = 1000;
  const started = (ago: number) => ({ Status: BUBBLE, CdStart_1: String(timeHolder.getTimeSec() - ago) });
  await player.arrange({
    5: { Id: WIND_CHIME, ...started(0) },
    20: { Id: TIMER, AccSecLeft: 900, ...started(40) },
    21: STACK_OF_COINS,
  });
  await player.open(5);
  await player.tap(5);
  await player.tap(5);
  expect(player.thing(5)!.speedUpLeft).toBeGreaterThan(590);
  await player.game.world.pass(22);
  await player.merge(20, 21);
  expect(kinds(20, 21)).toEqual([0, HEAP_OF_COINS]);

  await player.arrange({ 30: { Id: MAILBOX, ...started(30) }, 40: { Id: SILK_BAG, ...started(30) } });
  await player.settle();
  await player.finish(networkManager.agent._reloadUserInfo());
  await player.game.world.pass(25);
  expect(kinds(30, 40)).toEqual([STACK_OF_COINS, STACK_OF_COINS]);
});

test('a cool-down that begins when the player comes back has all its time before it', async () => {
  await player.arrange({ 5: { Id: NEST, CdStart_2: String(player.game.timeHolder.getTimeSec()) } });
  await player.finish(player.thing(5)!.fetchSequences());
  await player.leaveFor(4000);
  expect(player.thing(5)!.prod!.getCurCD()).toBeGreaterThan(1790);
  await player.land();
  expect(player.board.thingsOnBoard.filter(({ id }) => id === 56)).toHaveLength(2);
});

test('a refill that was paid for comes on top of what time brings meanwhile', async () => {
  const { account, dataManager, line, timeHolder, world } = player.game;
  account.wallet[PropertyType.Diamond] = dataManager.property.diamond = 10;
  await player.arrange({ 5: POCKET });
  player.thing(5)!.prod!.load(PASSIVE, 0, timeHolder.getTimeSec() - 118);
  line.hold();
  await player.open(5);
  await world.pass(3);
  line.release();
  await player.settle();
  expect([contents(5), account.boards[0]!.cells[5]!.Item!.Content_1]).toEqual([40, 40]);
});

test('the cool-down after a paid refill begins on both sides at once, however late the answer comes', async () => {
  const { account, dataManager, line, timeHolder, world } = player.game;
  account.wallet[PropertyType.Diamond] = dataManager.property.diamond = 10;
  await player.arrange({ 5: POCKET });
  const { prod } = player.thing(5)!;
  prod!.load(PASSIVE, 0, timeHolder.getTimeSec() - 10);
  const asked = timeHolder.getTimeSec();
  line.hold();
  await player.open(5);
  await world.pass(4);
  line.release();
  await world.pass(1);
  const { cd, cd_start, content } = prod!.state[PASSIVE];
  expect([content, cd_start, account.boards[0]!.cells[5]!.Item!.CdStart_1]).toEqual([20, asked, String(asked)]);
  expect(cd).toBeLessThan(120 - 4);
});

test('the crystal ball takes the lots that it calls, also after a reload, gives its presents and dozes off again', async () => {
  const fair = visitMemorial();
  await fair.arrange({ 31: CRYSTAL_BALL, 1: LOTS[0], 2: LOTS[1], 3: LOTS[2] });
  await fair.settle();
  const filled = () => [fair.thing(31)!.fillChanger!.curNeedFill, fair.thing(31)!.fillChanger!.curFilled];
  const [calls] = filled();
  expect([...calls!].sort()).toEqual(LOTS);
  const bring = (kind: number) => fair.drag([1, 2, 3].find((cell) => fair.kind(cell) === kind)!, 31);
  await bring(calls![0]!);
  await fair.settle();
  const { eventMgr, moduleManager } = player.game;
  await fair.finish(moduleManager.mergeModule.loadBoardInfo(BOARD_ID.MEMORIAL));
  eventMgr.emit(EVT.FORCE_REFRESH_BOARD, BOARD_ID.MEMORIAL);
  expect(filled()).toEqual([calls, [calls![0]]]);

  await bring(calls![1]!);
  await bring(calls![2]!);
  expect(fair.kind(31)).toBe(AWAKE_BALL);
  await fair.settle();
  fair.thing(31)!.fillChanger!.curFillSequence = []; // what came with the board
  let lost = 1;
  player.game.line.fate = ({ Head }, way) =>
    way === 'down' && Head!.Cmd === CMD.CMD_GET_NEXT_FILL_SEQUENCE_RSP && lost-- > 0 ? 'drop' : 'pass';
  for (let tap = 0; tap < 3; tap++) await fair.tap(31); // the last lot has selected it
  await fair.settle();
  expect(lost).toBe(-1); // it was asked for again
  const { cells } = player.game.account.boards[BOARD_ID.MEMORIAL]!;
  expect([fair.kind(31), cells[31]!.Item!.Id, cells.filter(({ Item }) => Item?.Id).length]).toEqual([
    CRYSTAL_BALL,
    CRYSTAL_BALL,
    4,
  ]);
  expect([filled().map((list) => list!.length), cells[31]!.Item!.NeedFill.length]).toEqual([[3, 0], 3]);
  expect(errors()).toEqual([]);
});

test('what new producers need and bring is asked for again once a line that stood still for long is back', async () => {
  const fair = visitMemorial();
  await fair.arrange({ 31: AWAKE_BALL, 50: PEACOCK, 51: PEACOCK });
  await fair.settle();
  const { line, world } = player.game;
  line.hold();
  fair.thing(31)!.turn(CRYSTAL_BALL, true);
  await fair.merge(50, 51); // a nest, which brings things by itself
  await world.pass(20);
  line.release();
  await fair.settle();
  const { curNeedFill } = fair.thing(31)!.fillChanger!;
  expect([curNeedFill.length, fair.thing(51)!.prod!.state[ACTIVE].content]).toEqual([LOTS.length, 0]);
});

// Selling

test('a sold thing stops, and its undo brings it back with what it gained', async () => {
  const { dataManager, timeHolder } = player.game;
  await player.arrange({ 5: { Id: POCKET, Content_1: 20, CdStart_1: String(timeHolder.getTimeSec()) } });
  const gold = dataManager.property.gold;
  const thing = player.thing(5)!;
  await player.sell(5);
  await player.settle();
  expect([player.kind(5), serverKinds(5)[0], dataManager.property.gold]).toEqual([0, 0, gold + thing.attr.price]);
  await player.game.world.pass(120);
  expect(thing.prod!.state[PASSIVE].content).toBe(20);
  await player.undoSale();
  await player.settle();
  expect([contents(5), player.game.account.boards[0]!.cells[5]!.Item!.Content_1]).toEqual([40, 40]);
  expect([dataManager.property.gold, errors()]).toEqual([gold, []]);
});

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
  expect(kinds(0, 1)).toEqual([0, FEATHER]);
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
  expect(kinds(5, 6)).toEqual([FEATHER, BLUE_FEATHER]);
});

test("an activity's board keeps what the player does while a board is fetched", async () => {
  const memorial = visitMemorial();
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
  const memorial = visitMemorial();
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
