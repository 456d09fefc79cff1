import { beforeEach, expect, test, vi } from 'vitest';
import { startGame, type TestGame } from '../app/testing/startGame.ts';
import { EVT } from '../core/EVT.ts';
import { SYNC_STATUS } from './SYNC_STATUS.ts';
import { CMD } from './schema/CMD.ts';
import { BOARD_ID, SyncType } from './schema/enums.ts';
import { errcode } from './schema/errcode.ts';
import { NewSyncGridReq } from './schema/gen/gamesrv.ts';
import type { Packet } from './schema/gen/packet.ts';

let game: TestGame;
/** the kinds on the board as the player sees them */
let seen: number[];
/** what was sent, keep-alives aside; batches by their nonces */
let sent: (CMD | number[])[];
let fate: (frame: Packet) => 'pass' | 'drop';

const isBatch = ({ Head }: Packet) => Head?.Cmd === CMD.CMD_NEW_SYNC_GRID_REQ;
const onServer = () => game.account.boards[BOARD_ID.MAIN]!.cells.map(({ Item }) => Item!.Id);

beforeEach(async () => {
  game = await startGame();
  await game.world.pass(1); // features ask for their state
  seen = onServer();
  sent = [];
  fate = () => 'pass';
  game.line.fate = (frame, way) => {
    if (way === 'down' || frame.Head!.Cmd === CMD.CMD_KEEP_ALIVE_REQ) return 'pass';
    sent.push(isBatch(frame) ? NewSyncGridReq.decode(frame.Body).Steps.map(({ Nonce }) => Nonce) : frame.Head!.Cmd);
    return fate(frame);
  };
  // stands in for the board's view
  game.eventMgr.on(EVT.FORCE_REFRESH_BOARD, rebuild, seen);
});

function rebuild() {
  game.syncManager.status = SYNC_STATUS.NORMAL;
  seen = game.dataManager.getBoardDataByID(BOARD_ID.MAIN)!.csGrids.map(({ Item }) => Item!.Id);
  game.eventMgr.emit(EVT.BOARD_REFRESH_COMPLETE, BOARD_ID.MAIN);
}

/** Has two things trade places. */
function swap(a: number, b: number): void {
  [seen[a], seen[b]] = [seen[b]!, seen[a]!];
  game.syncManager.getStepBody().exchange(a, b, []).from(seen[b]!).to(seen[a]!);
  game.syncManager.send(BOARD_ID.MAIN);
}

/** All steps were confirmed, and both sides have the same board. */
async function settle(seconds = 2) {
  await game.world.pass(seconds);
  expect(game.syncManager._syncReqCache).toEqual([]);
  expect(onServer()).toEqual(seen);
}

test('steps leave half a second after the last one, ten at once, and before any other request', async () => {
  swap(0, 1);
  await game.world.pass(0.3);
  swap(2, 3);
  await game.world.pass(0.3);
  expect(sent).toEqual([]);
  await settle();
  for (let i = 0; i < 11; i++) swap(i, i + 1);
  game.networkManager.send(CMD.CMD_GET_RECOVERY_POWER_REQ, {});
  await settle();
  expect(sent).toEqual([[1, 2], [3, 4, 5, 6, 7, 8, 9, 10, 11, 12], [13], CMD.CMD_GET_RECOVERY_POWER_REQ]);
});

test('another board and a hidden game hand over what waits', async () => {
  swap(0, 1);
  game.syncManager.getStepBody().move(1, 2);
  game.syncManager.send(BOARD_ID.MEMORIAL);
  await game.world.pass(0.05);
  expect(sent).toEqual([[1]]);
  game.world.show(false);
  await game.world.pass(0.05);
  expect(sent.slice(0, 2)).toEqual([[1], [2]]);
});

test('closing without an open step is only logged', async () => {
  game.world.printed.length = 0;
  game.syncManager.send(BOARD_ID.MAIN);
  await settle();
  expect(game.world.errors.join()).toContain('no open step');
});

test('a batch that the server missed goes again, with those after it', async () => {
  const lost = [true, false];
  fate = (frame) => (isBatch(frame) && lost.shift() ? 'drop' : 'pass');
  swap(0, 1);
  await game.world.pass(1);
  swap(1, 2);
  await settle();
  expect(sent).toEqual([[1], [2], [1], [2]]);
});

test('the last batch goes again when nothing follows it', async () => {
  const lost = [true];
  fate = (frame) => (isBatch(frame) && lost.shift() ? 'drop' : 'pass');
  swap(0, 1);
  await settle(8);
});

test('after a lost line the unanswered batches go first', async () => {
  game.line.delay = () => 300;
  swap(0, 1);
  await game.world.pass(0.7);
  game.line.cut();
  swap(1, 2);
  game.networkManager.send(CMD.CMD_GET_BOARD_REQ, { BoardID: 0 });
  game.line.delay = () => 0;
  await settle();
  expect(sent.slice(0, 4)).toEqual([[1], [1], [2], CMD.CMD_GET_BOARD_REQ]);
});

test('a refused batch brings the board back from the server, and play goes on', async () => {
  const tips: string[] = [];
  game.eventMgr.on(EVT.SHOW_SYNC_ERROR_TIPS, () => tips.push('show'), tips);
  game.eventMgr.on(EVT.HIDE_SYNC_ERROR_TIPS, () => tips.push('hide'), tips);
  const before = [...seen];
  game.syncManager.getStepBody(); // left open, as a sale does
  game.syncManager.getStepBody().move(0, 1).to(seen[0]!);
  game.syncManager.send(BOARD_ID.MAIN);
  await game.world.pass(1);
  expect([seen, tips]).toEqual([before, ['show', 'hide']]);
  game.syncManager.getStepBody();
  swap(4, 5);
  await settle();
  expect(sent.at(-1)).toEqual([3]); // 2 went with the restart
});

test('while the board is on its way no step leaves, and the board is asked for over the new line', async () => {
  game.server.refuseNext(CMD.CMD_NEW_SYNC_GRID_REQ, errcode.ERR_GRID_IS_EMPTY);
  fate = ({ Head }) => (Head!.Cmd === CMD.CMD_GET_CURRENT_GRID_REQ ? 'drop' : 'pass');
  swap(0, 1);
  await game.world.pass(7);
  expect(game.syncManager.status).toBe(SYNC_STATUS.WAIT_USER_DATA_RELOAD);
  swap(2, 3);
  await game.world.pass(2);
  expect(sent.filter(Array.isArray)).toEqual([[1]]);

  fate = () => 'pass';
  game.line.cut();
  await settle();
  expect(game.syncManager.status).toBe(SYNC_STATUS.NORMAL);
  swap(2, 3);
  await settle();
});

test('a board that is older than the last move is asked for again', async () => {
  game.line.delay = () => 200;
  game.eventMgr.emit(EVT.RELOAD_USER_BOARD_DATA);
  await game.world.pass(0.1);
  swap(0, 1);
  await settle(3);
  expect(sent.filter((what) => what === CMD.CMD_GET_CURRENT_GRID_REQ)).toHaveLength(2);
});

test('a refusal on a hidden activity board costs the main board nothing', async () => {
  swap(0, 1);
  game.syncManager.getStepBody().move(1, 2);
  game.syncManager.send(BOARD_ID.MEMORIAL);
  swap(2, 3);
  await settle();
  swap(3, 4);
  await settle();
});

test('the same gap is closed three times at most, then the board is reloaded', async () => {
  fate = (frame) => (isBatch(frame) && NewSyncGridReq.decode(frame.Body).Steps[0]!.Nonce === 1 ? 'drop' : 'pass');
  swap(0, 1);
  await game.world.pass(1);
  swap(1, 2);
  await settle(40);
  expect(sent.filter((what) => Array.isArray(what) && what[0] === 1).length).toBeLessThanOrEqual(4);
  expect(sent).toContain(CMD.CMD_GET_CURRENT_GRID_REQ);
});

const asked = () => sent.filter((what) => what === CMD.CMD_GET_CURRENT_GRID_REQ).length;

test('a refused board comes back over a line with a round trip of 7 seconds', async () => {
  game.line.delay = () => 3500;
  game.server.refuseNext(CMD.CMD_NEW_SYNC_GRID_REQ, errcode.ERR_GRID_IS_EMPTY);
  swap(0, 1);
  await game.world.until(() => game.syncManager.status === SYNC_STATUS.WAIT_USER_DATA_RELOAD);
  await game.world.until(() => game.syncManager.status === SYNC_STATUS.NORMAL, 10);
  swap(2, 3);
  await settle(20);
  expect(asked()).toBe(2);
});

test.each([
  ['the board', CMD.CMD_GET_CURRENT_GRID_REQ, errcode.ERR_SERVER_INTERNAL_ERROR, 6],
  ['every step', CMD.CMD_NEW_SYNC_GRID_REQ, errcode.ERR_UNEXPECTED_SYNC_STEP_NONCE, 5],
])('a server that refuses %s without end is asked a few times, then the game has to start anew', async (_, ...how) => {
  const [command, code, times] = how;
  const tip = vi.spyOn(game.networkManager.agent, 'reconnectTip').mockImplementation(() => {});
  game.server.refuseNext(CMD.CMD_NEW_SYNC_GRID_REQ, errcode.ERR_GRID_IS_EMPTY);
  for (let i = 0; i < 1000; i++) game.server.refuseNext(command, code);
  swap(0, 1);
  await game.world.pass(59);
  expect(tip).toHaveBeenCalledOnce();
  expect(asked()).toBe(times);
  const { length } = sent;
  await game.world.pass(60);
  expect(sent).toHaveLength(length);
});

test('only the totals of the last tap count', () => {
  const { dataManager, networkManager, syncManager } = game;
  const totals = (Nonce: number, Num: number) =>
    networkManager.agent.onMsg(CMD.CMD_NEW_SYNC_GRID_RSP, 0, { Nonce, CurrProps: [{ Type: 1, ID: 3, Num }] });
  syncManager.getStepBody().produce(1, 2, false, false);
  syncManager.send(BOARD_ID.MAIN);
  totals(0, 55);
  expect(dataManager.property.power).toBe(100);
  totals(1, 99);
  expect(dataManager.property.power).toBe(99);
});

test('a step carries what happened, where, and how the things stand', () => {
  const step = game.syncManager.getStepBody().produce(39, 32, false, true).from(23, 4, 0, 99).get();
  expect(step).toMatchObject({ SyncType: SyncType.SyncPassiveProduce, FromGrid: 39, ToGrid: 32, IsInfPower: true });
  expect(step.FromGridResult).toMatchObject({ Id: 23, Category: 3, Level: 3, Content_1: 4, CdStart_1: '99' });
});
