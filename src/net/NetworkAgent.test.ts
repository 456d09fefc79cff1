import { beforeEach, expect, test } from 'vitest';
import { startGame, type TestGame } from '../app/testing/startGame.ts';
import { EVT } from '../core/EVT.ts';
import { instances } from '../core/Singleton.ts';
import { PopupManager } from '../ui/popups/PopupManager.ts';
import type { TipsParam } from '../ui/popups/TipsParam.ts';
import { SYNC_STATUS } from './SYNC_STATUS.ts';
import { CMD } from './schema/CMD.ts';
import { BOARD_ID } from './schema/enums.ts';
import { errcode } from './schema/errcode.ts';
import { GetMailRewardRsp, GetUserInfoRsp } from './schema/gen/gamesrv.ts';

let game: TestGame;
/** requests and events in their order, and the titles of dialogs */
let seen: (string | undefined)[];
let dialog: TipsParam;

beforeEach(async () => {
  game = await startGame();
  await game.world.pass(1);
  seen = [];
  game.line.fate = ({ Head }, way) => {
    if (way === 'up' && Head!.Cmd !== CMD.CMD_KEEP_ALIVE_REQ) seen.push(CMD[Head!.Cmd]);
    return 'pass';
  };
  instances.set(PopupManager, {
    open(id: string, { data }: { data: { param: TipsParam } }) {
      seen.push(id);
      dialog = data.param;
    },
  });
});
const hear = (...events: EVT[]) => {
  for (const event of events) game.eventMgr.on(event, () => seen.push(EVT[event]), seen);
};
const refuse = (command: CMD, Code: errcode) =>
  game.networkManager.agent.onMsg(command, 0, { Head: { Code, Msg: 'why' }, CurProperty: [] });

const RELOAD = ['CMD_GET_CURRENT_PROPERTY_ITEM_REQ', 'CMD_GET_CURRENT_GRID_REQ'];
test.each([
  [CMD.CMD_USE_GRID_THINGS_RSP, errcode.ERR_GRID_IS_EMPTY, RELOAD],
  [CMD.CMD_UNLOCK_SILK_BAG_RSP, errcode.ERR_GRID_THING_STATUS_INVALID, RELOAD],
  [CMD.CMD_USE_CACHED_THING_TO_GRID_RSP, errcode.ERR_GRID_NOT_EMPTY, RELOAD],
  [CMD.CMD_SELL_ITEM_RSP, errcode.ERR_GRID_IS_EMPTY, []],
  [CMD.CMD_SELL_ITEM_RSP, errcode.ERR_PROPERTY_NOT_ENOUGH, ['refresh_confirm']],
  [CMD.CMD_GET_USER_TAG_RSP, errcode.ERR_LOAD_USERDATA_FAILED, ['refresh_confirm']],
])('a reply %i with the code %i', async (command, code, follows) => {
  refuse(command, code);
  await game.world.pass(0.1);
  expect(seen).toEqual(follows);
});

test('a refused player record ends the start, and nothing of it is taken', () => {
  hear(EVT.CS_USERINFO);
  expect(() => refuse(CMD.CMD_GET_USERINFO_RSP, errcode.ERR_LOAD_USERDATA_FAILED)).toThrow(
    'SW Msg Err: code:10010, msg:why\n\n',
  );
  expect(seen).toEqual([]);
});

test('the player record is announced, taken, and followed by seven questions', async () => {
  hear(EVT.CS_USERINFO, EVT.CS_USERINFO_UPDATED);
  const reply = GetUserInfoRsp.fromPartial({ UserInfo: game.dataManager.userInfo!, TotalPay: 6 });
  game.networkManager.agent.onMsg(CMD.CMD_GET_USERINFO_RSP, 0, reply);
  await game.world.pass(0.1);
  expect(seen.filter((name) => name?.startsWith('CS_'))).toEqual(['CS_USERINFO', 'CS_USERINFO_UPDATED']);
  expect(seen.slice(-7)).toEqual([
    'CMD_GET_CACHED_THINGS_REQ',
    'CMD_GET_RECOVERY_POWER_REQ',
    'CMD_GET_PASS_INFO_REQ',
    'CMD_GET_MAIL_LIST_REQ',
    'CMD_CHECK_SIGNIN_REWARD_INFO_REQ',
    'CMD_GET_USER_SHOP_COIN_STATUS_REQ',
    'CMD_PRD_FREE_RESTORE_STATUS_REQ',
  ]);
  expect(game.dataManager.isRMB).toBe(true);
});

test('who logs in elsewhere ends this connection, and the dialog starts the game anew', () => {
  game.networkManager.agent.onMsg(CMD.CMD_OTHER_DEVICE_LOGIN, 0, {});
  expect([game.networkManager.kicked, seen]).toEqual([true, ['refresh_confirm']]);
  dialog[2].func?.();
  expect(game.world.reloads).toBe(1);
});

test('a newer release is offered, and may wait', () => {
  game.world.replace();
  const [title, , confirm, , close] = dialog;
  expect([title, close?.active]).toEqual(['更新提示', true]);
  confirm.func?.();
  expect(game.world.reloads).toBe(1);
});

test('without a line to start anew over, the dialog comes back once it has closed', async () => {
  const opened: { data: { param: TipsParam }; onClosed(): void }[] = [];
  instances.set(PopupManager, { open: (_: string, options: (typeof opened)[0]) => void opened.push(options) });
  game.world.reload = async () => false;
  game.networkManager.agent.reconnectTip();
  opened[0]!.data.param[2].func?.();
  await game.world.pass(0.1);
  expect(opened.length).toBe(1);
  opened[0]!.onClosed();
  await game.world.pass(0.1);
  expect(opened.length).toBe(2);
});

test('the older forms of a mail reward are brought into the new one', () => {
  const given: unknown[] = [];
  game.eventMgr.on(EVT.MAIL_GOT_REWARD, ({ RewardProps, CurrProps }) => {
    for (const { Type, ID, Num } of [...RewardProps, ...CurrProps]) given.push([Type, ID, Num]);
  });
  const reply = GetMailRewardRsp.fromPartial({
    Items: [{ ID: 23, Num: 2 }],
    RewardProperty: [{ Type: 4, Num: 9 }],
    CurrProps: [{ Type: 1, ID: 5, Num: 60 }],
    CurProperty: [
      { Type: 5, Num: 1 },
      { Type: 4, Num: 39 },
    ],
  });
  game.networkManager.agent.onMsg(CMD.CMD_GET_MAIL_REWARD_RSP, 0, reply);
  expect(given).toEqual([
    [2, 23, 2],
    [1, 4, 9],
    [1, 5, 60],
    [1, 4, 39],
  ]);
});

test('a refused activity board is loaded until it comes, and so is a board whose steps were lost with it', async () => {
  const { dataManager, eventMgr, moduleManager, networkManager, syncManager, world } = game;
  const answers = [false, true];
  moduleManager.mergeModule.loadBoardInfo = async () => answers.shift()!;
  dataManager.curBoardViewID = BOARD_ID.MEMORIAL;
  hear(EVT.SHOW_SYNC_ERROR_TIPS, EVT.FORCE_REFRESH_BOARD, EVT.HIDE_SYNC_ERROR_TIPS);
  eventMgr.on(EVT.FORCE_REFRESH_BOARD, (boardId) => {
    syncManager.status = SYNC_STATUS.NORMAL;
    eventMgr.emit(EVT.BOARD_REFRESH_COMPLETE, boardId);
  });
  networkManager.agent.onMsg(CMD.CMD_NEW_SYNC_GRID_RSP, 0, {
    Head: { Code: errcode.ERR_GRID_IS_EMPTY },
    BoardID: BOARD_ID.MEMORIAL,
  });
  await world.pass(2);
  expect([syncManager.status, seen]).toEqual([SYNC_STATUS.WAIT_USER_DATA_RELOAD, ['SHOW_SYNC_ERROR_TIPS']]);
  syncManager.getStepBody().move(1, 2); // lost, so the main board must come anew as well
  syncManager.send(BOARD_ID.MAIN);
  await world.pass(5);
  expect(syncManager.status).toBe(SYNC_STATUS.NORMAL);
  expect(seen).toEqual([
    'SHOW_SYNC_ERROR_TIPS',
    'FORCE_REFRESH_BOARD',
    'CMD_NEW_SYNC_GRID_REQ',
    'HIDE_SYNC_ERROR_TIPS',
    'SHOW_SYNC_ERROR_TIPS',
    ...RELOAD,
    'FORCE_REFRESH_BOARD',
    'CMD_NEW_SYNC_GRID_REQ',
    'HIDE_SYNC_ERROR_TIPS',
  ]);
});
