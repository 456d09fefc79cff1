import { beforeEach, expect, test, vi } from 'vitest';
import { startGame, type TestGame } from '../app/testing/startGame.ts';
import { EVT } from '../core/EVT.ts';
import { Label } from '../engine/Label.ts';
import { Node } from '../engine/Node.ts';
import { CMD } from '../net/schema/CMD.ts';
import { PropertyType } from '../net/schema/enums.ts';

let game: TestGame;
/** what was asked of the server since the start */
let asked: CMD[];
beforeEach(async () => {
  game = await startGame();
  await game.world.pass(1); // features ask for their state
  asked = [];
  game.line.fate = ({ Head }, way) => {
    if (way === 'up' && Head!.Cmd !== CMD.CMD_KEEP_ALIVE_REQ) asked.push(Head!.Cmd);
    return 'pass';
  };
});

test('below its limit power counts down, and each run out asks the server', async () => {
  const { world, account, dataManager } = game;
  const { property } = dataManager;
  const timeTxt = new Node('time').addComponent(Label);
  const rolled: PropertyType[] = [];
  property.setCtrl({ timeTxt, updateProperty: (type) => void rolled.push(type) });
  const spent: number[] = [];
  game.eventMgr.on(EVT.PROPERTY_POWER_LOCAL_CHANGED, (count) => spent.push(count), spent);

  account.wallet[PropertyType.Power] = 90;
  account.powerSince = world.now() - 1000; // else it would begin with the next request, after the client's count
  property.power = 90;
  expect([spent, rolled, timeTxt.node.active, timeTxt.text]).toEqual([[10], [PropertyType.Power], true, '02:00']);
  await world.pass(119);
  expect(asked).toEqual([]);
  await world.pass(4);
  expect(asked).toEqual([CMD.CMD_GET_RECOVERY_POWER_REQ]);
  expect(property.powerTime).toBeGreaterThan(0);

  account.wallet[PropertyType.Power] = 100;
  property.power = 100;
  expect(timeTxt.node.active).toBe(false);
  await world.pass(5);
  expect([property.powerTime, asked.length]).toEqual([0, 2]);
});

test('after a long time away one request corrects the power', async () => {
  const { world, dataManager } = game;
  dataManager.property.power = 90;
  world.show(false);
  await world.pass(600);
  world.show(true);
  await world.pass(0.5);
  expect(asked.filter((command) => command === CMD.CMD_GET_RECOVERY_POWER_REQ)).toHaveLength(1);
});

test('what is spent here shows at once, and diamonds are announced later', async () => {
  const { world, dataManager, eventMgr } = game;
  const { property } = dataManager;
  const diamonds: number[] = [];
  eventMgr.on(EVT.PROPERTY_DIAMOND_CHANGED, (delta) => diamonds.push(delta), diamonds);
  property.increase(PropertyType.Diamond, -10);
  property.increase(PropertyType.Gold, -500);
  expect([property.diamond, property.gold, diamonds]).toEqual([40, 30, []]);
  await world.pass(0.6);
  expect([diamonds, asked.includes(CMD.CMD_OPTION_PROPERTY_REQ)]).toEqual([[-10], false]);
});

test("the server's sum replaces the local one", async () => {
  const { world, dataManager } = game;
  dataManager.property.gold = 1000;
  dataManager.property.increaseSilver(5);
  await world.pass(0.2);
  expect([asked, dataManager.property.gold]).toEqual([[CMD.CMD_OPTION_PROPERTY_REQ], 35]);
});

test('a star stage whose answer was lost is known after the next claim, with its gifts', async () => {
  const { world, account, dataManager, line } = game;
  account.wallet[PropertyType.Star] = 3;
  line.fate = (frame, way) => (way === 'down' && frame.Head!.Cmd === CMD.CMD_GET_STAR_REWARD_RSP ? 'drop' : 'pass');
  dataManager.property.sendGetStarRewardReq(3);
  await world.pass(31); // the server no longer repeats its answer
  line.fate = () => 'pass';
  dataManager.property.sendGetStarRewardReq(3);
  await world.pass(1);
  const { gifts } = account.boards[0]!;
  expect([dataManager.starStage, dataManager.getBoardDataByID(0)!.cacheThings]).toEqual([3, gifts]);
  expect(gifts).toHaveLength(3);
});

test('the last point of power is reported once', () => {
  const { world, dataManager } = game;
  const reportActivity = vi.fn();
  world.host = { publisher: { reportActivity } } as never;
  dataManager.property.power = 1;
  dataManager.property.power = 0;
  dataManager.property.power = 0;
  expect(reportActivity.mock.calls).toEqual([['key_behavior', '2']]);
});

test.each([
  [PropertyType.Power, 100, true],
  [PropertyType.Power, 101, false],
  [PropertyType.AdvertTicket, 0, false],
  [PropertyType.PowerLimit, 0, false],
])('currency %i pays %i: %s', (type, price, pays) => {
  expect(game.dataManager.property.isPropertyAvailable(type, price)).toBe(pays);
});
