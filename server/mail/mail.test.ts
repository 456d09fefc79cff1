import { beforeEach, expect, test } from 'vitest';
import { CMD } from '../../src/net/schema/CMD.ts';
import { PropertyType, UniPropType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import { letters } from '../content/social/letters.ts';
import { DAY } from '../days.ts';
import { findUnit, wear } from '../estate/units.ts';
import { GameServer } from '../GameServer.ts';
import { Player } from '../testing/Player.ts';
import { addMail } from './mails.ts';

let now: number;
let server: GameServer;
let player: Player;
beforeEach(async () => {
  now = Date.UTC(2025, 4, 1);
  server = new GameServer({ now: () => now });
  player = await Player.logIn(server);
  wear(account(), 'arch', 1, 1);
});
const account = () => server.accounts.ofPlayer('somebody');
const mails = async () => (await player.ask(CMD.CMD_GET_MAIL_LIST_REQ, { limit: 50 })).Mails;
const titles = async () => (await mails()).map(({ Title }: { Title: string }) => Title);

test('letters come on their days and with their places, and go after a month', async () => {
  account().estate.UnitStates = []; // nobody brings any yet
  expect(await titles()).toEqual([]);
  account().wallet[PropertyType.Crystal] = 100;
  for (const TaskId of ['1001', '1002']) await player.ask(CMD.CMD_DO_ESTATE_TASK_REQ, { TaskId });
  expect(player.pushes).toEqual([CMD.CMD_MAIL_NOTIFY]);
  expect((await mails())[0]).toMatchObject({ Title: 'letter.arch', Expire: 30, MailMessageType: 1, Read: false });

  now += 2 * DAY;
  expect(await titles()).toEqual(['letter.rain', 'letter.arch', 'letter.welcome']);
  now += 3 * DAY;
  expect(await titles()).toEqual(['letter.return', 'letter.rain', 'letter.arch', 'letter.welcome']);
  for (let i = 0; i < 13; i++) {
    now += 2 * DAY;
    await mails();
  }
  expect(await titles()).toEqual(['letter.return', 'letter.rain']);
  for (const { after } of letters) if (after) expect(findUnit(after).UnitId).toBe(after);
});

test('a gift is paid once, and a repeated claim is answered like the first', async () => {
  const { MailID } = (await mails()).at(-1);
  const claim = () => player.ask(CMD.CMD_GET_MAIL_REWARD_REQ, { MailID });
  const replies = [await claim(), await claim()];
  for (const { Code, RewardProps, CurrProps } of replies) {
    expect([Code, RewardProps]).toMatchObject([0, [{ Type: 1, ID: PropertyType.Power, Num: 30 }]]);
    expect(CurrProps).toContainEqual(expect.objectContaining({ ID: PropertyType.Power, Num: 130 }));
  }
  expect((await mails()).at(-1).received).toBe(true);
  const unknown = await player.ask(CMD.CMD_GET_MAIL_REWARD_REQ, { MailID: 'x' });
  expect(unknown.Code).toBe(errcode.ERR_LOAD_MAIL_FAILED);
});

test('of more than 50 mails those without a waiting gift go first', async () => {
  const gift = [{ Type: UniPropType.UniPropTypeProperty, ID: PropertyType.Gold, Num: 1 }];
  const add = (title: string, props: typeof gift) => addMail(account(), now, title, props);
  add('oldest', gift);
  add('read', []);
  for (let i = 0; i < 49; i++) add('more', gift);
  const kept = () => account().mails.map(({ title }) => title);
  expect([kept().length, kept().slice(-2)]).toEqual([50, ['more', 'oldest']]);
  add('newest', []);
  expect([kept().length, kept()[0], kept().at(-1)]).toEqual([50, 'newest', 'more']);
});
