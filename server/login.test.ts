import { expect, test } from 'vitest';
import { CMD } from '../src/net/schema/CMD.ts';
import { UserGuidesType } from '../src/net/schema/enums.ts';
import { errcode } from '../src/net/schema/errcode.ts';
import { GameServer } from './GameServer.ts';
import { Player, post } from './testing/Player.ts';

const DAY = 86_400_000;

test('a new player gets the start state, and the replies carry the next numbers', async () => {
  const player = await Player.logIn(new GameServer());
  const reply = await player.ask(CMD.CMD_GET_USERINFO_REQ, { LoginSrc: 1 });
  expect([reply.command, reply.Code, reply.IsDayFirstLogin]).toEqual([CMD.CMD_GET_USERINFO_RSP, 0, true]);
  const { Uid, grid, Bag, CtrlProdList, ConfigMD5 } = reply.UserInfo;
  expect([Uid, grid.length, Bag.length, ConfigMD5.length]).toEqual(['327', 62, 4, 32]);
  expect(grid[39].Item).toMatchObject({ Id: 23, Category: 3, Level: 3, Status: 1, UniqueID: 40 });
  expect(
    Object.entries(CtrlProdList).map(([category, list]) => [
      category,
      (list as { ProdList: unknown[] }).ProdList.length,
    ]),
  ).toEqual([
    ['3', 100],
    ['6', 10],
    ['20', 67],
    ['23', 39],
    ['103', 20],
    ['111', 20],
  ]);
  expect(CtrlProdList[3].ProdList.slice(0, 3)).toEqual([
    { ID: 34, Pos: 32 },
    { ID: 31, Pos: 31 },
    { ID: 31, Pos: -1 },
  ]);
});

test('what has no rule yet is refused, and no frame ends the connection', async () => {
  const player = await Player.logIn(new GameServer());
  expect((await player.ask(CMD.CMD_BINGO_BINGO_REQ)).Code).toBe(errcode.ERR_ACTIVITIES_NOT_OPEN);
  player.socket.send(new Uint8Array([8, 255, 3, 77]));
  player.socket.send(new Uint8Array(0));
  expect((await player.ask(CMD.CMD_GET_USER_TAG_REQ)).Tag).toBe(30001);
});

test('a claim repeated within 30 seconds gets its first reply again, any other request is taken anew', async () => {
  let now = 0;
  let paid = 0;
  const { CMD_GET_STAR_REWARD_REQ: claim } = CMD;
  const server = new GameServer({ now: () => now, rules: { [claim]: () => ({ CurStarStage: ++paid }) } });
  server.refuseNext(claim, errcode.ERR_STAR_REWARD_CAN_NOT_GET);
  const player = await Player.logIn(server);
  const ask = async (StarStage: number) => (await player.ask(claim, { StarStage })).CurStarStage;
  expect([await ask(1), await ask(1), await ask(2), await ask(1)]).toEqual([0, 1, 2, 1]);
  now = 30_001;
  expect(await ask(1)).toBe(3);
  now = -60_000; // somebody set the clock back
  expect(await ask(1)).toBe(4);
  const add = { OptionProperty: [{ Type: 4, Num: 5 }] };
  await player.ask(CMD.CMD_OPTION_PROPERTY_REQ, add);
  const { CurProperty } = await player.ask(CMD.CMD_OPTION_PROPERTY_REQ, add);
  expect(CurProperty).toContainEqual({ Type: 4, Num: 40 });
});

test('the server keeps its answer to a long request, not the request', async () => {
  const server = new GameServer();
  const player = await Player.logIn(server);
  const OtherGridResult = Array.from({ length: 10_000 }, (_, Id) => ({ Id }));
  await player.ask(CMD.CMD_SELL_ITEM_REQ, { GridID: 99, OtherGridResult });
  const { answers } = server.accounts.ofPlayer('somebody');
  expect(answers).toHaveLength(1);
  expect(JSON.stringify(answers).length).toBeLessThan(500);
});

test.each([
  ['a bare open id in development', true, 'applogin', { Openid: 'a' }, 200],
  ['a bare open id elsewhere', false, 'applogin', { Openid: 'a' }, 403],
  ['a native token that nobody gave out', true, 'applogin', { Openid: 'a', Token: 'b' }, 403],
  ['a mini-game login in development', true, 'wxlogin', { openid: 'a' }, 200],
  ['a mini-game login elsewhere', false, 'wxlogin', { openid: 'a' }, 403],
  ['no open id', true, 'applogin', {}, 403],
  ['an unknown call', true, 'constructor', {}, 404],
])('%s', async (_, development, call, body, status) => {
  const reply = await post(new GameServer({ development }), call, body);
  expect([reply.status, !!reply.Token]).toEqual([status, status === 200]);
});

test('the native token of one player lets nobody else in', async () => {
  const server = new GameServer();
  const { Token } = await post(server, 'nativelogin', { Openid: 'a' });
  await post(server, 'nativelogin', { Openid: 'b' });
  expect((await post(server, 'applogin', { Openid: 'a', Token })).status).toBe(200);
  expect((await post(server, 'applogin', { Openid: 'b', Token })).status).toBe(403);
});

test('a login elsewhere ends the older connection; the same client may connect again', async () => {
  const server = new GameServer();
  const { Token } = await post(server, 'applogin', { Openid: 'a' });
  const first = await Player.connect(server, Token);
  const again = await Player.connect(server, Token);
  expect([first.closed, first.pushes]).toEqual([true, []]);

  const other = await Player.logIn(server, 'a');
  expect([again.closed, again.pushes]).toEqual([true, [CMD.CMD_OTHER_DEVICE_LOGIN]]);
  // a client that was away meanwhile learns it when it comes back, and can't log in with its old token
  expect((await Player.connect(server, Token)).pushes).toEqual([CMD.CMD_OTHER_DEVICE_LOGIN]);
  expect((await post(server, 'autologin', { Token })).Success).toBe(false);
  expect(other.closed).toBe(false);

  const unknown = await Player.connect(server, 'who');
  expect([unknown.closed, unknown.pushes]).toEqual([true, []]);
});

test('accounts and tokens outlive the server, and neither open ids nor tokens are kept', async () => {
  const store = new Map<string, string>();
  let now = Date.UTC(2026, 0, 5);
  const first = new GameServer({ store, now: () => now });
  const { Token } = await post(first, 'applogin', { Openid: 'somebody' });
  const player = await Player.connect(first, Token);
  await player.ask(CMD.CMD_OPTION_PROPERTY_REQ, { OptionProperty: [{ Type: 4, Num: 12 }] });
  expect([...store].flat().join()).not.toMatch(/somebody/);
  expect([...store].flat().join()).not.toContain(Token);

  const second = new GameServer({ store, now: () => now });
  const back = await Player.connect(second, Token);
  const { PropertyItem } = await back.ask(CMD.CMD_GET_CURRENT_PROPERTY_ITEM_REQ);
  expect(PropertyItem).toContainEqual({ Type: 4, Num: 42 });

  now += DAY;
  expect((await post(second, 'autologin', { Token })).Success).toBe(true);
  const tomorrow = await Player.connect(second, Token);
  expect((await tomorrow.ask(CMD.CMD_GET_USERINFO_REQ)).IsDayFirstLogin).toBe(true);
});

test('an account from before a feature came gets what a new player has of it', async () => {
  const store = new Map<string, string>();
  await Player.logIn(new GameServer({ store }));
  const [[key, text]] = [...store] as [[string, string]];
  const { bag: _, guidesDone: __, ...kept } = JSON.parse(text);
  store.set(key, JSON.stringify({ ...kept, wallet: { 4: 77 } }));

  const { Code, UserInfo } = await (await Player.logIn(new GameServer({ store }))).ask(CMD.CMD_GET_USERINFO_REQ);
  expect([Code, UserInfo.Bag.length, UserInfo.PropertyItem]).toEqual([0, 4, [{ Type: 4, Num: 77 }]]);
  expect(UserInfo.UserGuidesCompleted).toEqual({ [UserGuidesType.BaseGuides]: true });
});

test('whoever leaves the tutorial finds all as on his first day at the next login, not over a new line', async () => {
  const server = new GameServer();
  const { Token } = await post(server, 'applogin', { Openid: 'somebody' });
  const account = server.accounts.ofPlayer('somebody');
  const state = () => [
    account.boards[0]!.cells[31]!.Item!.Id,
    Object.keys(account.scripted).length,
    account.orderPlaces[1],
    account.wallet[4],
  ];
  const first = state();
  const play = () => {
    account.boards[0]!.cells[31] = account.boards[0]!.cells[30]!;
    account.scripted = {};
    account.orderPlaces[1] = 1;
    account.wallet[4] = 3;
  };
  play();
  const played = state();
  await (await Player.connect(server, Token)).ask(CMD.CMD_GET_USERINFO_REQ);
  expect(state()).toEqual(played);
  await post(server, 'autologin', { Token });
  expect(state()).toEqual(first);

  play();
  const player = await Player.connect(server, Token);
  await player.ask(CMD.CMD_USER_GUIDES_COMPLETED_REQ, { GuidesType: UserGuidesType.BaseGuides });
  await post(server, 'autologin', { Token });
  expect(state()).toEqual(played);
});
