import { beforeEach, expect, test } from 'vitest';
import { CMD } from '../../src/net/schema/CMD.ts';
import { PropertyType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { BingoGetStatusRsp, UniProp } from '../../src/net/schema/gen/gamesrv.ts';
import { calendar } from '../activities/calendar.ts';
import { place } from '../board/cells.ts';
import { bingoLevels, bingoMissions, bingoOrders, bingoTickets, producerLevel } from '../content/activities/bingo.ts';
import { opensAt } from '../content/opensAt.ts';
import { DAY } from '../days.ts';
import { GameServer } from '../GameServer.ts';
import { passTutorial } from '../guides/guides.ts';
import { Player } from '../testing/Player.ts';
import { pay } from '../wallet/pay.ts';
import { change } from '../wallet/wallet.ts';

const { Power, Diamond, Star } = PropertyType;
const DRAWS = bingoLevels(false, 0).at(-1)![0];

let now: number;
let server: GameServer;
let player: Player;
beforeEach(async () => {
  now = new Date(2026, 0, 26, 12).getTime();
  server = new GameServer({ now: () => now, runOf: calendar(['bingo']) });
  passTutorial(account()).wallet[Star] = opensAt.bingo;
  player = await Player.logIn(server);
});
const account = () => server.accounts.ofPlayer('somebody');
const status = (): Promise<BingoGetStatusRsp> => player.ask(CMD.CMD_BINGO_GET_STATUS_REQ);
const draw = () => player.ask(CMD.CMD_BINGO_BINGO_REQ);
const claim = async (TaskID: number) => (await player.ask(CMD.CMD_BINGO_GET_TASK_REWARD_REQ, { TaskID })).Code;
const held = (props: readonly UniProp[], { Type, ID }: Partial<UniProp>) =>
  props.find((prop) => prop.Type === Type && prop.ID === ID)?.Num;

test('the missions of a week pay about six tickets a day, as many as the last level takes', () => {
  const free = bingoMissions.slice(0, -1).flatMap(({ stages }) => stages.map(([, tickets]) => tickets));
  const all = [...free, ...bingoOrders.map(({ orders, tickets }) => orders * tickets)].reduce((a, b) => a + b, 0);
  expect([Math.round(all / 7), all >= DRAWS]).toEqual([6, true]);
});

test('each ticket opens a cell and pays it, full lines pay once, and a full card makes way for a better one', async () => {
  await status();
  pay(account(), [bingoTickets(17)]);
  const gold = account().wallet[PropertyType.Gold]!;
  const seen = { cells: [] as number[], lines: [] as number[], gold: 0 };
  for (let i = 1; i <= 16; i++) {
    const { OpenedGrid, OpenedReward, GridRewards, CombineRewards, Tickets, LevelNum, NeedRefresh } = await draw();
    seen.cells.push(OpenedGrid);
    seen.lines.push(...OpenedReward);
    seen.gold += held([...GridRewards], { Type: 1, ID: PropertyType.Gold }) ?? 0;
    seen.gold += held([...CombineRewards], { Type: 1, ID: PropertyType.Gold }) ?? 0;
    expect([Tickets, LevelNum, NeedRefresh]).toEqual([17 - i, i, i === 16]);
  }
  const sorted = (list: number[]) => list.sort((a, b) => a - b);
  expect([sorted(seen.cells), sorted(seen.lines)]).toEqual([[...Array(16).keys()], [...Array(10).keys()]]);
  expect([account().wallet[PropertyType.Gold]! - gold, (await draw()).Code]).toEqual([
    seen.gold,
    errcode.ERR_BAD_REQUEST,
  ]);

  const before = (await status()).RewardStatus;
  const { RewardStatus, RewardUpgraded } = await player.ask(CMD.CMD_BINGO_REFRESH_REQ);
  expect([RewardUpgraded, RewardStatus[0].Reward.Num > before[0]!.Reward!.Num]).toEqual([true, true]);
  expect(await status()).toMatchObject({ NeedRefresh: false, OpenedGrids: {}, Tickets: 1, LevelNum: 16 });
  expect((await player.ask(CMD.CMD_BINGO_REFRESH_REQ)).Code).toBe(errcode.ERR_BAD_REQUEST);
});

test('missions count what the player does while it runs, and pay one stage after the other', async () => {
  change(account(), Power, -30);
  const { TaskConfig } = await status();
  const idOf = (type: number) => TaskConfig.find(({ Type }) => Type === type)!.ID;
  const [signs, power, diamonds, merged] = [1, 2, 4, 7].map(idOf) as [number, number, number, number];
  change(account(), Power, 100);
  change(account(), Power, -130);
  change(account(), Diamond, -10);
  account().producersMerged = { [producerLevel(false) - 1]: 4, [producerLevel(false)]: 1 };
  const { TaskProgress, TaskTotalProgress } = await status();
  expect([signs, power, diamonds, merged].map((id) => TaskProgress[id])).toEqual([1, 130, 10, 1]);
  expect(TaskTotalProgress[power]).toBe(50);
  now += DAY; // and he plays on
  expect((await status()).TaskProgress[signs]).toBe(2);
  expect([await claim(power), await claim(power), await claim(power)]).toEqual([
    0,
    0,
    errcode.ERR_PASS_LEVEL_UNCOMPLETE,
  ]);
  expect([await claim(merged), await claim(merged)]).toEqual([0, errcode.ERR_REWARD_ALREADY_CLAIMED]);
  expect(await status()).toMatchObject({
    Tickets: 4,
    TaskTotalProgress: { [power]: 200 },
    TaskAlreadyGotReward: { [power]: false, [merged]: true },
  });
});

test('orders bring tickets, and after the last one their prize, once', async () => {
  const cells = () => account().boards[0]!.cells; // a refusal puts back what was kept
  cells()[50] = place(24, 0, 900);
  const { orders } = bingoOrders[0]!;
  for (let i = 0; i < orders; i++) {
    expect(await claim(1)).toBe(errcode.ERR_PASS_LEVEL_UNCOMPLETE);
    const { OrderId, Duty } = (await status()).TaskOrders.find(({ OrderChianId }) => OrderChianId === 1)!;
    const { Thing, Count } = Duty[0]!;
    const GridIDs = Array.from({ length: Count }, (_, k) => k);
    for (const k of GridIDs) cells()[k] = place(Thing, 0, 1000 + k);
    const request = { OrderType: 5, ChainID: 1, OrderID: OrderId, GridIDs };
    const { Code, RewardProps } = await player.ask(CMD.CMD_NEW_SUBMIT_ORDER_REQ, request);
    expect([Code, RewardProps]).toEqual([0, [expect.objectContaining(bingoTickets(1))]]);
  }
  expect([await claim(1), await claim(1)]).toEqual([0, errcode.ERR_REWARD_ALREADY_CLAIMED]);
  expect(await status()).toMatchObject({ Tickets: orders, TaskProgress: { 1: orders } });
});

test('levels pay what was drawn, once', async () => {
  await status();
  const claimLevel = async (Level: number) => {
    now += 31_000; // a claim that comes sooner gets its first answer
    return (await player.ask(CMD.CMD_BINGO_CLAIM_LEVEL_REWARD_REQ, { Level })).Code;
  };
  account().bingo!.draws = 8;
  expect([await claimLevel(1), await claimLevel(2), await claimLevel(1), await claimLevel(3)]).toEqual([
    0,
    0,
    errcode.ERR_REWARD_ALREADY_CLAIMED,
    errcode.ERR_PASS_LEVEL_UNCOMPLETE,
  ]);
  expect((await status()).LevelClaimed).toEqual([1, 2]);
});

test('a player with few stars has to wait, then plays the bingo of newcomers, and the next run begins anew', async () => {
  account().wallet[Star] = opensAt.newbieBingo - 1;
  expect(await status()).toMatchObject({ IsOpen: false, Config: { UnlockStar: opensAt.newbieBingo } });
  account().wallet[Star] = opensAt.newbieBingo;
  expect(await status()).toMatchObject({ IsOpen: true, IsNewbie: true });
  pay(account(), [bingoTickets(3)]);
  account().wallet[Star] = opensAt.bingo;
  expect(await status()).toMatchObject({ IsNewbie: true, Tickets: 3 });
  now += 7 * DAY;
  expect(await status()).toMatchObject({ IsOpen: true, IsNewbie: false, Tickets: 0 });
});
