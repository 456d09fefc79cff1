import { beforeEach, expect, test } from 'vitest';
import { CMD } from '../../src/net/schema/CMD.ts';
import { PropertyType, THING_STATUS, UniPropType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import { calendar } from '../activities/calendar.ts';
import { place } from '../board/cells.ts';
import { passDays, passLevels, seasonPack } from '../content/activities/pass.ts';
import { content } from '../content/content.ts';
import { findRow } from '../content/findRow.ts';
import { DAY } from '../days.ts';
import { GameServer } from '../GameServer.ts';
import { passTutorial } from '../guides/guides.ts';
import { deliveries } from '../purchases/deliveries.ts';
import { Player } from '../testing/Player.ts';

const { Star, Diamond } = PropertyType;
const START = new Date(2026, 0, 5, 12).getTime();
let now: number;
let server: GameServer;
let player: Player;
beforeEach(async () => {
  now = START;
  server = new GameServer({ now: () => now, runOf: calendar(['pass']) });
  passTutorial(server.accounts.ofPlayer('somebody'));
  player = await Player.logIn(server);
  account().wallet[Star] = 20;
  await info();
});
const account = () => server.accounts.ofPlayer('somebody');
const info = () => player.ask(CMD.CMD_GET_PASS_INFO_REQ);
const claim = async (Level: number, IsPaidReward = false) =>
  (await player.ask(CMD.CMD_CLAIM_PASS_REWARD_REQ, { Level, IsPaidReward })).Code;

/** Puts what an order asks for onto the board, and hands it in. */
async function handIn(order: number) {
  const kinds = findRow('Order', order)!.Duty!.flatMap(({ Thing, Count }) => Array<number>(Count!).fill(Thing!));
  const { cells } = account().boards[0]!;
  for (const [i, kind] of kinds.entries()) cells[i] = place(kind, THING_STATUS.NORMAL, 900 + i);
  return player.ask(CMD.CMD_COMPLETE_PASS_ORDER_REQ, { GridIDs: kinds.map((_, i) => i) });
}

test("a day's orders come one after the other, and the next day's on the next day", async () => {
  const seen = [];
  for (const order of passDays[0]!) {
    const { Code, Info } = await handIn(order);

    seen.push([Code, Info.OrderDay, Info.OrderIndex, Info.Score + 40 * Info.Level > 0]);
  }
  expect(seen).toEqual([
    [0, 1, 1, true],
    [0, 1, 2, true],
    [0, 2, 0, true],
  ]);
  const early = await handIn(passDays[1]![0]!);
  now += DAY;
  expect([early.Code, (await handIn(passDays[1]![0]!)).Code]).toEqual([errcode.ERR_NO_SUCH_ORDER_TO_COMPLETE, 0]);
});

test('a reached level pays once on each side, and the paid one only with the pass', async () => {
  account().season!.points = 45;
  account().wallet[Diamond] = 100;
  const level = (Levels: number) => player.ask(CMD.CMD_BUY_PASS_LEVEL_REQ, { Levels });
  expect([await claim(1), await claim(0), await claim(0), await claim(0, true), (await level(1)).Code]).toEqual([
    errcode.ERR_PASS_LEVEL_UNCOMPLETE,
    0,
    errcode.ERR_REWARD_ALREADY_CLAIMED,
    errcode.ERR_PASS_NOT_PAID,
    errcode.ERR_PASS_NOT_PAID,
  ]);
  deliveries[seasonPack.id]!.deliver!(account(), now);
  expect([await claim(0, true), (await level(2)).Code, (await level(30)).Code]).toEqual([
    0,
    0,
    errcode.ERR_PASS_LEVEL_OVERFLOW,
  ]);
  expect([(await info()).Level, (await info()).Score]).toEqual([3, 5]);
});

test('levels bring only what the reply about a claim can name, or it would come unseen', () => {
  const kinds = new Set(passLevels.flatMap(({ free, paid }) => [free, ...paid].map(({ Type }) => Type)));
  expect([...kinds].sort()).toEqual([UniPropType.UniPropTypeProperty, UniPropType.UniPropTypeThing].sort());
});

test('what nobody claimed comes by mail when the next season has begun', async () => {
  account().season!.points = 45;
  now += 28 * DAY;
  player = await Player.logIn(server);
  await player.ask(CMD.CMD_GET_USERINFO_REQ);
  const { Mails } = await player.ask(CMD.CMD_GET_MAIL_LIST_REQ, { limit: 9, offset: 0 });
  expect(Mails).toMatchObject([{ Title: 'leftovers.pass', Props: content.PassLevel[0]!.FreeRewards! }]);
  expect((await info()).Level).toBe(0);
});
