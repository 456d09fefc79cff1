import { beforeEach, expect, test } from 'vitest';
import { treasureSteps } from '../../../server/content/activities/treasure.ts';
import { seededRandom } from '../../../server/random.ts';
import { BoardPlayer, startBoard } from '../../app/testing/BoardPlayer.ts';
import { startGame } from '../../app/testing/startGame.ts';
import { EVT } from '../../core/EVT.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { BOARD_ID, PropertyType, THING_STATUS, UniPropActType, UniPropType } from '../../net/schema/enums.ts';

const { Gold, Star } = PropertyType;
const { LOCKED_1, LOCKED_2 } = THING_STATUS;
let player: BoardPlayer;
const module = () => player.game.moduleManager.actTreasureModule;
const hunt = () => player.game.account.treasure!;
const held = (id: UniPropActType) => player.game.account.goods[UniPropType.UniPropTypeAct]?.[id] ?? 0;

beforeEach(async () => {
  player = await startBoard({ events: ['treasure'] });
  const { account, networkManager } = player.game;
  account.wallet[Star] = 30;
  await player.finish(networkManager.sendAsync(CMD.CMD_GET_CURRENT_PROPERTY_ITEM_REQ, {}));
  await player.arrange(producers);
  await player.finish(module().loadSummary());
});

/** what the things for tasks come from */
const producers = { 50: 24, 51: 99 };
/** the kinds that a task asks for, each as often as it does */
const wanted = (task: number) =>
  module().taskOrders[task]!.orderAttr.orders.flatMap(({ id, count }) => Array<number>(count).fill(id));
const onCells = (kinds: readonly number[]) => ({
  ...producers,
  ...Object.fromEntries(kinds.map((kind, i) => [20 + i, kind])),
});

test('only what can be handed in counts for a task', async () => {
  const [kind = 0] = wanted(0);
  const statuses = [0, 0, LOCKED_1, LOCKED_2];
  const things = statuses.map((Status, i) => [20 + i, { Id: kind, Status }]);
  await player.arrange({ ...Object.fromEntries(things), ...producers });
  expect(module().taskOrders[0]!.thingOwnedNum[0]).toBe(2);
  await player.drag(20, 'bag');
  expect(module().taskOrders[0]!.thingOwnedNum[0]).toBe(1);
});

test('things count and can be handed in before the board was ever seen, and are gone when it is', async () => {
  const game = await startGame({ events: ['treasure'] });
  player = new BoardPlayer(game);
  game.account.wallet[Star] = 30;
  await player.finish(module().loadSummary());
  const cell = game.account.boards[0]!.cells.findIndex(({ Item }) => Item!.Id && Item!.Status === THING_STATUS.NORMAL);
  const Thing = game.account.boards[0]!.cells[cell]!.Item!.Id;
  hunt().orders = [{ OrderId: 1, OrderChianId: 1, Duty: [{ Thing, Count: 1 }], Rewards: [], CostOrderCoin: 1 }];
  await player.finish(module().openActTreasureView());
  const task = module().taskOrders[0]!;
  expect(task.isComplete).toBe(true);
  expect(await player.finish(module().submitActTreasureOrder(task, false))).toEqual([true, []]);
  game.thingManager.createBoardThings(BOARD_ID.MAIN);
  expect([player.kind(cell), game.account.boards[0]!.cells[cell]!.Item!.Id]).toEqual([0, 0]);
});

test.each([1, 2, 3, 4, 5, 6])('tasks and steps over a line that fails are paid once (%i)', async (seed) => {
  const { game } = player;
  const random = seededRandom(seed);
  const commands = [CMD.CMD_SUBMIT_ACT_TREASURE_ORDER_REQ, CMD.CMD_GET_ACT_TREASURE_SCORE_REWARD_REQ];
  game.line.fate = ({ Head }, way) => {
    const command = way === 'up' ? Head!.Cmd : Head!.Cmd - 1;
    if (!commands.includes(command) || random() < 0.5) return 'pass';
    return (['drop', 'cut', 'repeat'] as const)[Math.floor(random() * 3)]!;
  };
  for (let i = 0; i < 6; i++) {
    const task = Math.floor(random() * module().taskOrders.length);
    const useCoin = random() < 0.3;
    if (useCoin) hunt().orders[task]!.CostOrderCoin = 1;
    else await player.arrange(onCells([...wanted(task), wanted(task)[0]!]));
    await player.finish(module().submitActTreasureOrder(module().taskOrders[task]!, useCoin));
    if (module().hasStepReward) await player.finish(module().getScoreReward());
  }
  game.line.fate = () => 'pass';
  await player.settle();
  const { UniPropActTypeTreasureLottery, UniPropActTypeTreasureOrderCoin, UniPropActTypeTreasureOrderScore } =
    UniPropActType;
  expect([module().myLottery, module().myOrderCoin, module().myScore]).toEqual(
    [UniPropActTypeTreasureLottery, UniPropActTypeTreasureOrderCoin, UniPropActTypeTreasureOrderScore].map(held),
  );
  expect(module().taskOrders.map(({ orderAttr }) => orderAttr.id)).toEqual(hunt().orders.map(({ OrderId }) => OrderId));
  expect(module().curScoreStep).toBe(hunt().claimed.length);
  expect(game.dataManager.property.gold).toBe(game.account.wallet[Gold]);
  const cells = game.account.boards[0]!.cells.map(({ Item }) => Item!.Id);
  expect(cells).toEqual(cells.map((_, cell) => player.kind(cell)));
  expect(held(UniPropActTypeTreasureOrderScore)).toBeGreaterThan(0);
});

test('one claim pays one step, in turn', async () => {
  const { UniPropActTypeTreasureOrderScore: points } = UniPropActType;
  player.game.account.goods[UniPropType.UniPropTypeAct]![points] = treasureSteps[1]!.score;
  await player.finish(module().loadSummary());
  const claim = () => player.finish(module().getScoreReward());
  expect([await claim(), await claim(), await claim()].map(([isPaid]) => isPaid)).toEqual([true, true, false]);
  expect([hunt().claimed, module().curScoreStep, module().hasStepReward]).toEqual([[0, 1], 2, false]);
});

test('a line that was dead for a while ends it only for that time', async () => {
  const { line, world } = player.game;
  line.fate = () => 'drop';
  player.finish(module().loadSummary());
  await world.pass(40);
  expect(module().isOnline).toBe(false);
  line.fate = () => 'pass';
  await world.until(() => module().isOnline, 60);
});

test('at its end it closes and takes no task any more', async () => {
  const { world, eventMgr } = player.game;
  let told = 0;
  eventMgr.on(EVT.ACT_TREASURE_STATUS_CHANGED, () => told++);
  hunt().run.end = module().endTime = Math.floor(world.now() / 1000);
  await world.pass(4);
  expect([module().isOnline, module().taskOrders, told > 0]).toEqual([false, [], true]);
  expect(await player.finish(module().submitOrder(1, 1, [], true))).toEqual([false, null]);
});

test('the next one is there soon after its beginning, also when the game stays open', async () => {
  const { world } = player.game;
  const top = () => module().scoreRewardConfigs.at(-1)!.Rewards[0]!.ID;
  const suit = top();
  hunt().run.end = module().endTime = Math.floor(world.now() / 1000);
  await world.pass(4);
  expect(module().isOnline).toBe(false);
  await player.leaveFor(7 * 86_400);
  await world.until(() => module().isOnline, 60);
  await world.pass(1);
  expect(top()).not.toBe(suit); // each run brings another one
});
