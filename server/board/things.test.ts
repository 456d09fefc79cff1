/*
 * Runs board requests through a logged-in player against an in-memory GameServer and compares the
 * replies with the account behind it. playerWith prepares the state: it puts one chosen thing into
 * cell 1, fixes the clock and hands back the account, so a test can also set or read wallet, bag
 * and gifts directly. Most requests leave BoardID out and the checks look at boards[0]. The wallet
 * numbers rest on what a new account starts with: 50 diamonds and 30 gold.
 */
import { expect, test } from 'vitest';
import { CMD } from '../../src/net/schema/CMD.ts';
import { SyncType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { Grid, thing } from '../../src/net/schema/gen/gamesrv.ts';
import type { DeepPartial, Requests } from '../../src/net/schema/messages.ts';
import { GameServer } from '../GameServer.ts';
import { Player } from '../testing/Player.ts';

/**
 * Both numbers are keys into account.wallet and also the Type of an entry in Cost and CurProperty.
 */
const GOLD = 4;
const DIAMOND = 5;

/** A player with one thing in cell 1 of the main board. */
async function playerWith(item: Partial<thing>) {
  // The server reads this variable through the closure, so wait moves its time without real
  // waiting. The endless energy row below repeats the same date and must change along with it.
  let now = Date.UTC(2026, 0, 5);
  const server = new GameServer({ now: () => now });
  const player = await Player.logIn(server);
  const account = server.accounts.ofPlayer('somebody');
  // With no free restores left, a request with IsFree has to be refused, which one row of the
  // opening table expects.
  account.freeRestores = 0;
  const { cells } = account.boards[0]!;
  // Status 0 and UniqueID 7 are defaults that the item may override, since it is spread after
  // them. Tests look for the 7 to see that a thing kept its identity.
  cells[1] = { Item: { Status: 0, UniqueID: 7, ...item }, ProduceContent: undefined } as Grid;
  return {
    player,
    account,
    wait: (seconds: number) => {
      now += seconds * 1000;
    },
    // Looks the cell up anew at each call, because buying back puts another cell object into the
    // array and a kept reference would show the old one.
    kind: () => account.boards[0]!.cells[1]!.Item!.Id,
  };
}

// The columns are the thing in the cell, the request, the expected code and the diamonds left out
// of 50. A greyed thing costs 3 and a bubble 7, whatever the time. For the silk bag and the
// producer the time counts: 61 and 119.5 seconds both come to 2 diamonds, as a part of a step is
// rounded up. Refused rows must leave the 50 untouched.
test.each<[string, Partial<thing>, DeepPartial<Requests[CMD.CMD_UNLOCK_SILK_BAG_REQ]>, number, number]>([
  ['a greyed thing', { Id: 22, Status: 1 }, { GridResult: { Id: 22 } }, 0, 47],
  ['a bubble', { Id: 37, Status: 3 }, { GridResult: { Id: 37 } }, 0, 43],
  ['a crated thing', { Id: 22, Status: 2 }, { GridResult: { Id: 22 } }, errcode.ERR_GRID_THING_STATUS_INVALID, 50],
  ['a silk bag with 61 seconds to go', { Id: 800 }, { GridResult: { Id: 850 }, Seconds: 61 }, 0, 48],
  ['a producer with 119.5 seconds to go', { Id: 24 }, { GridResult: { Id: 24 }, Seconds: 119.5 }, 0, 48],
  ['a dear producer', { Id: 99 }, { GridResult: { Id: 99 }, Seconds: 9000 }, errcode.ERR_PROPERTY_NOT_ENOUGH, 50],
  [
    'a free restore that nobody has',
    { Id: 24 },
    { GridResult: { Id: 24 }, IsFree: true },
    errcode.ERR_ACC_THING_FAILED,
    50,
  ],
  ['another thing', { Id: 22, Status: 1 }, { GridResult: { Id: 30 } }, errcode.ERR_REQUEST_GRID_THING_UNMATCHED, 50],
  ['an empty cell', { Id: 0 }, { GridResult: { Id: 22 } }, errcode.ERR_GRID_IS_EMPTY, 50],
])('opening %s', async (_, item, request, code, diamonds) => {
  const { player, account, kind } = await playerWith(item);
  const reply = await player.ask(CMD.CMD_UNLOCK_SILK_BAG_REQ, { GridID: 1, ...request });
  expect([reply.Code, account.wallet[DIAMOND]]).toEqual([code, diamonds]);
  // Code 0 means success, so the cell then holds the requested kind; any other code must leave the
  // old one.
  expect(kind()).toBe(code ? item.Id : request.GridResult!.Id);
  // The requests carry no UniqueID, so an opened thing keeps the one it had, even when the silk
  // bag turns from 800 into 850.
  expect(account.boards[0]!.cells[1]!.Item!.UniqueID).toBe(7);
});

// Each row names the thing's id and the part of the reply that shows its effect. Gold goes from 30
// to 50, and the energy lasts 900 seconds from the fixed date, counted in seconds, not
// milliseconds.
test.each<[string, number, object]>([
  ['gold', 522, { CurProperty: expect.arrayContaining([{ Type: GOLD, Num: 50 }]) }],
  ['a bag knot', 590, { Code: 0 }],
  ['endless energy', 909, { InfPowerUnix: Date.UTC(2026, 0, 5) / 1000 + 900 }],
  ['a jigsaw piece', 1001, { Rewards: [expect.objectContaining({ Type: 3, Num: 1 })] }],
  ['a medal', 912, { CurrProps: [expect.objectContaining({ Type: 4, ID: 1, Num: 10 })] }],
])('using %s', async (_, Id, reply) => {
  const { player, account, kind } = await playerWith({ Id });
  expect(await player.ask(CMD.CMD_USE_GRID_THINGS_REQ, { GridID: 1 })).toMatchObject(reply);
  // A used thing leaves its cell, so the kind is 0. The bag has 4 cells, and only the bag knot,
  // 590, makes them 5.
  expect([kind(), account.bag.length]).toEqual([0, Id === 590 ? 5 : 4]);
});

test('what has no use stays', async () => {
  const { player, kind } = await playerWith({ Id: 22 });
  expect((await player.ask(CMD.CMD_USE_GRID_THINGS_REQ, { GridID: 1 })).Code).toBe(errcode.ERR_THING_CANNOT_USE);
  expect(kind()).toBe(22);
});

// The price of thing 24 is 4: selling lifts gold from 30 to 34 and buying back returns it to 30.
// Content_1 must survive the round trip, and the second buyback fails because the first one used
// up the remembered sale.
test('a thing sold and bought back is the same thing, once', async () => {
  const { player, account, kind } = await playerWith({ Id: 24, Content_1: 3 });
  const deal = { GridID: 1, Item: { Id: 24 } };
  expect((await player.ask(CMD.CMD_SELL_ITEM_REQ, deal)).CurProperty).toContainEqual({ Type: GOLD, Num: 34 });
  expect(kind()).toBe(0);
  expect((await player.ask(CMD.CMD_BUYBACK_REQ, deal)).CurProperty).toContainEqual({ Type: GOLD, Num: 30 });
  expect(account.boards[0]!.cells[1]!.Item).toMatchObject({ Id: 24, UniqueID: 7, Content_1: 3 });
  expect((await player.ask(CMD.CMD_BUYBACK_REQ, deal)).Code).toBe(errcode.ERR_REQUEST_GRID_THING_UNMATCHED);
});

test('what is greyed or crated can neither be sold nor make room for what is bought back', async () => {
  const { player, account, kind } = await playerWith({ Id: 24 });
  const deal = { GridID: 1, Item: { Id: 24 } };
  await player.ask(CMD.CMD_SELL_ITEM_REQ, deal);
  for (const Status of [1, 2]) {
    // The locked thing is set into the cell that the sale has just emptied, while the account
    // still remembers the sold one. So the buyback gets past its check of the sale and fails on
    // the cell.
    account.boards[0]!.cells[1]!.Item = { Id: 24, Status } as thing;
    const codes = [CMD.CMD_SELL_ITEM_REQ, CMD.CMD_BUYBACK_REQ].map(
      async (command) => (await player.ask(command as CMD.CMD_SELL_ITEM_REQ, deal)).Code,
    );
    expect(await Promise.all(codes)).toEqual([errcode.ERR_GRID_THING_STATUS_INVALID, errcode.ERR_GRID_NOT_EMPTY]);
  }
  // Neither refusal may leave a trace: the locked thing has not moved into the gifts, and gold
  // still stands at 34 from the first sale.
  expect([kind(), account.boards[0]!.gifts, account.wallet[GOLD]]).toEqual([24, [], 34]);
});

// The first extension costs 5 diamonds, so an offer of 1 is refused. After it the next row
// applies, where 5 diamonds no longer match; 200 gold does match, but the player has only 30. One
// purchase went through, which leaves 45 diamonds and 5 cells.
test('a bag cell costs what its row says', async () => {
  const { player, account } = await playerWith({});
  const buy = (Type: number, Num: number) => player.ask(CMD.CMD_EXTEND_BAG_REQ, { Cost: [{ Type, Num }] });
  expect((await buy(DIAMOND, 1)).Code).toBe(errcode.ERR_UPDATE_FAILED);
  expect(await buy(DIAMOND, 5)).toMatchObject({ ResultBagLen: 5, BuyExtendBagNum: 1 });
  expect((await buy(DIAMOND, 5)).Code).toBe(errcode.ERR_UPDATE_FAILED);
  expect((await buy(GOLD, 200)).Code).toBe(errcode.ERR_PROPERTY_NOT_ENOUGH);
  expect([account.bag.length, account.wallet[DIAMOND]]).toEqual([5, 45]);
});

test('a gift goes from the queue onto the board, ready to produce', async () => {
  const { player, account } = await playerWith({ Id: 0 });
  account.boards[0]!.gifts = [530, 49];
  const put = (GridId: number, Id: number) =>
    player.ask(CMD.CMD_USE_CACHED_THING_TO_GRID_REQ, { GridId, Thing: { Id, UniqueID: 90 } });
  // Thing 21 is not in the queue, which is refused although cell 1 is free. The next line asks for
  // a waiting gift but names a filled cell; the gift must stay queued, or the third request would
  // fail.
  expect((await put(1, 21)).Code).toBe(errcode.ERR_NOT_FOUND_IN_CACHED_THINGS);
  expect((await put(2, 530)).Code).toBe(errcode.ERR_GRID_NOT_EMPTY);
  expect((await put(1, 530)).Code).toBe(0);
  expect((await player.ask(CMD.CMD_GET_CACHED_THINGS_REQ)).Things).toEqual([49]);
  // Content_1 is not in the request: the server fills it while placing the gift.
  expect(account.boards[0]!.cells[1]!.Item).toMatchObject({ Id: 530, UniqueID: 90, Content_1: 5 });
});

test('power grows by a point every two minutes up to its limit', async () => {
  const { player, account, wait } = await playerWith({});
  const look = async () => {
    const { CurrentPower, Countdown } = await player.ask(CMD.CMD_GET_RECOVERY_POWER_REQ);
    return [CurrentPower, Countdown];
  };
  account.wallet[3] = 97;
  expect(await look()).toEqual([97, 120]);
  wait(150);
  // After 150 seconds one point has come at 120, and 30 seconds of the next have passed, which
  // leaves 90. A further 1000 seconds would bring more than the 2 points still lacking, so power
  // stops at 100 and the countdown is 0.
  expect(await look()).toEqual([98, 90]);
  wait(1000);
  expect(await look()).toEqual([100, 0]);
});

test('the collection book learns of each kind once', async () => {
  const { player } = await playerWith({ Id: 0 });
  const { ThingList } = await player.ask(CMD.CMD_GET_THING_MANUAL_REQ);
  const status = Object.fromEntries(
    (ThingList as { ThingID: number; Status: number }[]).map((item) => [item.ThingID, item.Status]),
  );
  expect(status).toEqual({ 21: 2, 22: 2, 23: 1, 31: 1, 32: 1, 36: 1, 135: 1, 153: 1, 182: 1 });
  const fromConsole = { SyncType: SyncType.SyncUpdate, FromGrid: 1, ToGridResult: { Id: 520, UniqueID: 1 } };
  // Kind 520 is not among the kinds listed above, so placing it on the board brings exactly one
  // notification.
  await player.ask(CMD.CMD_NEW_SYNC_GRID_REQ, { Steps: [{ Nonce: 1, ...fromConsole }] });
  expect(player.pushes).toEqual([CMD.CMD_THING_MANUAL_UPDATE_NOTIFY]);
});
