import { beforeEach, expect, test } from 'vitest';
import { CMD } from '../../src/net/schema/CMD.ts';
import { AdvertType, PropertyType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import { DAY } from '../days.ts';
import { GameServer } from '../GameServer.ts';
import { Player } from '../testing/Player.ts';

let now: number;
let server: GameServer;
let player: Player;
beforeEach(async () => {
  now = new Date(2026, 4, 2, 12).getTime();
  server = new GameServer({ now: () => now });
  player = await Player.logIn(server);
  account().wallet[PropertyType.Star] = 5;
});
const account = () => server.accounts.ofPlayer('somebody');
const state = () => player.ask(CMD.CMD_CHECK_SIGNIN_REWARD_INFO_REQ);
const claim = async (Progress: number, IsAD = false) =>
  (await player.ask(CMD.CMD_GET_SIGNIN_REWARD_V2_REQ, { Progress, IsAD })).Code;

test('each day pays once, missed ones wait, and after the last a new round comes', async () => {
  const refused = errcode.ERR_SIGNIN_SAME_DAY;
  const codes = [];
  for (let day = 1; day <= 7; day++, now += day === 4 ? 2 * DAY : DAY)
    codes.push([await claim(day + 1), await claim(day), await claim(day + 1)]);
  expect(codes).toEqual(Array(7).fill([refused, 0, refused]));
  expect(account().boards[0]!.gifts).toEqual([530, 800, 911]);
  expect([(await state()).Progress, await claim(8)]).toEqual([7, refused]);
  now += 3 * DAY;
  expect([(await state()).Progress, await claim(1)]).toEqual([0, 0]);
});

test('an advert pays a claimed day once more, on the day of a claim', async () => {
  const right = (count: number) =>
    Object.assign(account().advertRights, { [AdvertType.AdvertTypeSignInReward]: count });
  right(1);
  expect(await claim(1, true)).toBe(errcode.ERR_SIGNIN_SAME_DAY);
  await claim(1);
  expect([await claim(1, true), await claim(1, true)]).toEqual([0, errcode.ERR_SIGNIN_SAME_DAY]);
  now += DAY;
  await claim(2);
  expect(await claim(2, true)).toBe(errcode.ERR_ADVERT_OUT_OF_LIMLIT);
});

test('adverts of days that were missed can be watched on one day', async () => {
  for (let day = 1; day <= 7; day++, now += DAY) await claim(day);
  now -= DAY;
  const codes = [];
  for (let day = 1; day <= 7; day++) {
    await player.ask(CMD.CMD_CLAIM_ADVERT_AWARDS_REQ, { Types: [AdvertType.AdvertTypeSignInReward] });
    codes.push(await claim(day, true));
  }
  expect(codes).toEqual(Array(7).fill(0));
});
