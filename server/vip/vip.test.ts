/*
 * Tests the week and month cards and the exchange of diamonds for power, by requests to a server
 * that each test gets anew. The server reads its time from `now`, so a test lets days pass by
 * changing that variable. Purchases skip the payment and call the delivery directly, while wallets
 * are read and set on the server's account.
 */
import { beforeEach, expect, test } from 'vitest';
import { CMD } from '../../src/net/schema/CMD.ts';
import { PropertyType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import { powerPrices } from '../content/store/power.ts';
import { monthCard, weekCard } from '../content/store/vip.ts';
import { DAY, startOfDay } from '../days.ts';
import { GameServer } from '../GameServer.ts';
import { deliveries } from '../purchases/deliveries.ts';
import { Player } from '../testing/Player.ts';

const { Power, Diamond, PowerLimit } = PropertyType;
/**
 * Months count from 0, so this is the 2nd of May, in local time.
 */
const MIDNIGHT = new Date(2026, 4, 2).getTime();
let now: number;
let server: GameServer;
let player: Player;
beforeEach(async () => {
  // Half a day earlier, so a test that sets `now` to `MIDNIGHT` enters the next day.
  now = MIDNIGHT - DAY / 2;
  server = new GameServer({ now: () => now });
  player = await Player.logIn(server);
});
const account = () => server.accounts.ofPlayer('somebody');
const buy = (id: number) => deliveries[id]!.deliver!(account(), now);
const take = async (VIPId: number) => (await player.ask(CMD.CMD_GET_VIP_REWARD_REQ, { VIPId })).Code;
const week = async () => (await player.ask(CMD.CMD_GET_USER_VIP_INFO_REQ)).UserVIPWeekStatus;

test('a card pays its award once on each of its days, and a further one lengthens it', async () => {
  expect([await take(weekCard.id), await week()]).toEqual([
    errcode.ERR_VIP_EXPIRE,
    { EndTime: 0, CanGetReward: false },
  ]);
  buy(weekCard.id);
  expect(account().wallet[Diamond]).toBe(50 + weekCard.diamond!);
  const days = [];
  for (let day = 0; day < 15; day++, now += DAY) {
    // Bought on day 0, the card runs through day 6; this purchase adds seven days to that end
    // rather than to day 2, so it runs through day 13.
    if (day === 2) buy(weekCard.id);
    days.push([await take(weekCard.id), await take(weekCard.id)]);
  }
  const taken = [0, errcode.ERR_VIP_REWARD_CAN_NOT_GET];
  // Fourteen days pay once and refuse the second time; on the fifteenth the card has run out and
  // both are refused.
  expect(days).toEqual([...Array(14).fill(taken), [errcode.ERR_VIP_EXPIRE, errcode.ERR_VIP_EXPIRE]]);
  // The loop leaves `now` one day past the last one tried, so this is the start of day 14, where
  // the term ended. `EndTime` is in seconds.
  expect((await week()).EndTime * 1000).toBe(startOfDay(now - DAY));
});

test('the week card lets power grow higher, and the limit stays', async () => {
  const power = async () => (await player.ask(CMD.CMD_GET_RECOVERY_POWER_REQ)).CurrentPower;
  buy(weekCard.id);
  expect(await power()).toBe(100);
  now += DAY;
  // The bonus shows in the power but not in the stored limit.
  expect([await power(), account().wallet[PowerLimit]]).toEqual([100 + weekCard.powerLimit, 100]);
  account().wallet[Power] = 50;
  await power(); // from now on it grows
  // Eight days after the purchase the card is over, so power stops at the plain 100.
  now += 7 * DAY;
  expect(await power()).toBe(100);
});

test("the month card's holders get more from the floating gift", async () => {
  const isHolder = async () => (await player.ask(CMD.CMD_GET_FLOAT_GIFT_INFO_REQ)).Config.IsMothlyVIP;
  expect(await isHolder()).toBe(0);
  buy(monthCard.id);
  expect(await isHolder()).toBe(1);
});

test('power costs more with each exchange of a day, and nothing is taken from who has too little', async () => {
  const offer = async () => (await player.ask(CMD.CMD_GET_QUICK_PAY_INFO_REQ)).Diamonds;
  const exchange = () => player.ask(CMD.CMD_QUICK_PAY_EXCHANGE_REQ);
  const [first, second] = powerPrices;
  // One diamond short of two exchanges: the first succeeds and leaves `second - 1`, which the
  // refused second one must not touch.
  account().wallet[Diamond] = first! + second! - 1;
  expect([await offer(), (await exchange()).ChangedItems]).toMatchObject([
    first,
    expect.arrayContaining([{ Type: Power, Num: 160 }]),
  ]);
  expect([await offer(), (await exchange()).Code]).toEqual([second, errcode.ERR_PROPERTY_NOT_ENOUGH]);
  expect([account().wallet[Power], account().wallet[Diamond]]).toEqual([160, second! - 1]);
  // A new day brings the first price back.
  now = MIDNIGHT;
  expect(await offer()).toBe(first);
});
