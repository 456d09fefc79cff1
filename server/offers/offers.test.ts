import { beforeEach, expect, test } from 'vitest';
import { CMD } from '../../src/net/schema/CMD.ts';
import { GiftPackStatus, PropertyType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import { stages } from '../content/estate/places.ts';
import { chapterPacks, producerPackOf, WELCOME_PACK } from '../content/store/offers.ts';
import { DAY, nextMidnight } from '../days.ts';
import { wear } from '../estate/units.ts';
import { GameServer } from '../GameServer.ts';
import { deliveries } from '../purchases/deliveries.ts';
import { Player } from '../testing/Player.ts';

const { Inactivated, Activated, Bought } = GiftPackStatus;
const HOUR = DAY / 24;
const POWER = 4;

let now: number;
let server: GameServer;
let player: Player;
beforeEach(async () => {
  now = new Date(2025, 4, 1, 12).getTime();
  server = new GameServer({ now: () => now });
  player = await Player.logIn(server);
});
const account = () => server.accounts.ofPlayer('somebody');
const earnStars = () => {
  account().wallet[PropertyType.Star] = 60;
};
/** As an order does that was paid. */
const buy = (id: number) => {
  const count = (account().packsBought[id]?.count ?? 0) + 1;
  account().packsBought[id] = { count, last: now };
};
const canBuy = (id: number) => deliveries[id]!.isOffered!(account(), now);
type Info = { GiftPackId: number; GiftType: number; Status: number; Expire: number; Purchases: number; Gear: number };
const infos = async (): Promise<Info[]> => (await player.ask(CMD.CMD_GET_USER_GIFT_PACK_REQ)).GiftPackInfo;
const ofType = async (type: number) =>
  (await infos()).filter(({ GiftType }) => GiftType === type).map(({ GiftPackId, Status }) => [GiftPackId, Status]);
const show = (GiftPackId: number) => player.ask(CMD.CMD_ACTIVATE_GIFT_PACK_REQ, { GiftPackId });

test('of a shortage one pack is offered, and the next one after a purchase or an end', async () => {
  expect(await ofType(POWER)).toEqual([[401, Inactivated]]);
  expect((await infos()).map(({ GiftType }) => GiftType)).toEqual([4, 5, 6]);
  buy(401);
  expect(await ofType(POWER)).toEqual([[402, Inactivated]]);
  expect((await show(402)).GiftPackInfo).toMatchObject({ Status: Activated, Expire: (now + DAY) / 1000 });
  now += DAY;
  expect(await ofType(POWER)).toEqual([[403, Inactivated]]);
  expect([canBuy(402), canBuy(403), (await show(402)).Code]).toEqual([false, true, errcode.ERR_GIFT_PACK_NOT_FOUND]);
  buy(403);
  expect(await ofType(POWER)).toEqual([[401, Inactivated]]);
});

test('the welcome pack comes once and runs two days from its first show', async () => {
  expect(await ofType(2)).toEqual([]);
  earnStars();
  expect(await ofType(2)).toEqual([[WELCOME_PACK, Inactivated]]);
  now += 5 * DAY;
  const first = (await show(WELCOME_PACK)).GiftPackInfo;
  now += HOUR;
  expect((await show(WELCOME_PACK)).GiftPackInfo).toEqual(first);
  expect(canBuy(WELCOME_PACK)).toBe(true);
  now += 2 * DAY - HOUR;
  expect([await ofType(2), canBuy(WELCOME_PACK)]).toEqual([[], false]);
});

test('each of the three daily packs can be bought once a day', async () => {
  earnStars();
  buy(302);
  const packs = (await infos()).filter(({ GiftType }) => GiftType === 3);
  expect(packs.map(({ Status }) => Status)).toEqual([Activated, Bought, Activated]);
  expect(new Set(packs.map(({ Expire }) => Expire * 1000))).toEqual(new Set([nextMidnight(now)]));
  expect([301, 302].map(canBuy)).toEqual([true, false]);
  now = nextMidnight(now);
  expect(canBuy(302)).toBe(true);
});

test('a completed chapter starts its pack once, and at most two run', async () => {
  const complete = async ({ stage, chapter }: (typeof chapterPacks)[number], isBuilt = true) => {
    const landmark = stages[stage - 1]!.chapters[chapter - 1]!.places.at(-1)!;
    if (isBuilt) wear(account(), landmark.id, 1, 1);
    const ids = { StageID: stage, ChapterID: chapter };
    const { GiftPacks } = await player.ask(CMD.CMD_CHAPTER_COMPLETED_REQ, ids);
    expect(GiftPacks).toEqual(await infos());
    return GiftPacks.filter(({ GiftType }: Info) => GiftType === 7).map(({ GiftPackId }: Info) => GiftPackId);
  };
  const [first, second, third] = chapterPacks as Required<typeof chapterPacks>;
  expect(await complete(first!, false)).toEqual([]);
  expect(await complete(first!)).toEqual([701]);
  buy(701);
  expect((await infos()).find(({ GiftPackId }) => GiftPackId === 701)).toMatchObject({ Gear: 1, Purchases: 1 });
  now += DAY;
  expect(await complete(second!)).toEqual([701, 702]);
  expect(await complete(third!)).toEqual([701, 702]);
  now += DAY;
  expect(await complete(first!)).toEqual([702]);
  for (let i = 0; i < 2; i++) buy(702);
  expect([await ofType(7), canBuy(702)]).toEqual([[], false]);
});

test('one merged producer a day is offered, until it is bought or a day has passed', async () => {
  const merge = async (ThingID: number) => (await player.ask(CMD.CMD_PRODUCER_PACK_TRIGGER_REQ, { ThingID })).Item;
  const held = async () =>
    (await player.ask(CMD.CMD_PRODUCER_PACK_STATUS_REQ)).Items.map(({ GiftPackId }: Info) => GiftPackId);
  expect(await merge(26)).toBeUndefined();
  earnStars();
  expect(await merge(34)).toBeUndefined(); // a leaf
  expect(await merge(26)).toMatchObject({ GiftPackId: producerPackOf(26), NextRefreshTime: (now + DAY) / 1000 });
  expect([await merge(27), await held()]).toEqual([undefined, [producerPackOf(26)]]);
  now = nextMidnight(now);
  expect(await merge(27)).toBeDefined();
  buy(producerPackOf(26));
  expect(await held()).toEqual([producerPackOf(27)]);
  expect([26, 27].map(producerPackOf).map(canBuy)).toEqual([false, true]);
  now += DAY;
  expect(await held()).toEqual([]);
});
