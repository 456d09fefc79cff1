import { beforeEach, expect, test } from 'vitest';
import { CMD } from '../../src/net/schema/CMD.ts';
import { AdvertType, LimitedSaleRefreshType, MONEY_TYPE, PropertyType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import { content } from '../content/content.ts';
import { findRow } from '../content/findRow.ts';
import { SUPPLY_HOURS, SUPPLY_REFRESH_COST, valuables } from '../content/store/mall.ts';
import { DAY } from '../days.ts';
import { GameServer } from '../GameServer.ts';
import { passTutorial } from '../guides/guides.ts';
import { deliveries } from '../purchases/deliveries.ts';
import { Player } from '../testing/Player.ts';

const { Gold, Diamond } = PropertyType;
let now: number;
let server: GameServer;
let player: Player;
beforeEach(async () => {
  now = new Date(2026, 4, 1, 12).getTime();
  server = new GameServer({ now: () => now });
  passTutorial(server.accounts.ofPlayer('somebody'));
  player = await Player.logIn(server);
  Object.assign(account().wallet, { [Gold]: 1000, [Diamond]: 1000 });
});
const account = () => server.accounts.ofPlayer('somebody');
const gifts = () => account().boards[0]!.gifts;
const soldOut = { Code: errcode.ERR_GOODS_INFO_NOT_FOUND };

test('the free thing can be taken once a day', async () => {
  const take = () => player.ask(CMD.CMD_BUY_DAILY_GOODS_REQ, { ConfigID: 1 });
  const look = async () => (await player.ask(CMD.CMD_GET_DAILY_GOODS_REQ)).Items[0];
  const { ThingID } = await look();
  expect(await take()).toMatchObject({ Code: 0 });
  expect([await take(), (await look()).CountLeft, gifts()]).toMatchObject([soldOut, 0, [ThingID]]);
  expect(player.pushes).toEqual([CMD.CMD_CACHED_THING_CHANGE_NOTIFY]);
  now += DAY / 2;
  expect((await look()).CountLeft).toBe(1);
});

test('the limited supply sells what the player can use, a few times each, until it changes', async () => {
  const look = () => player.ask(CMD.CMD_GET_LIMITED_SALE_REQ);
  const { LimitedSaleItems: items, LastRefreshTime } = await look();
  expect(LastRefreshTime).toBe(now / 1000);
  expect(new Set(items.map(({ ThingID }: { ThingID: number }) => ThingID)).size).toBe(content.LimitedSupply.length);
  for (const { Price, Type, ThingID } of items)
    if (Type === MONEY_TYPE.MONEY_TYPE_GOLD)
      expect(Price).toBeGreaterThanOrEqual(2 * findRow('Thing', ThingID)!.Price!);

  const last = items.at(-1);
  const buy = () => player.ask(CMD.CMD_BUY_LIMITED_SALE_REQ, { Things: [last.ThingID] });
  expect((await buy()).ChangedItems).toContainEqual({ Type: Diamond, Num: 1000 - last.Price });
  expect([await buy(), gifts()]).toMatchObject([soldOut, [last.ThingID]]);
  expect(account().wallet[Diamond]).toBe(1000 - last.Price);

  const refresh = { Type: LimitedSaleRefreshType.LimitedSaleRefreshTypeDiamond };
  const { Info } = await player.ask(CMD.CMD_REFRESH_LIMITED_SALE_REQ, refresh);
  expect(Info.LimitedSaleItems.map(({ Bought }: { Bought: number }) => Bought)).toEqual(items.map(() => 0));
  expect(account().wallet[Diamond]).toBe(1000 - last.Price - SUPPLY_REFRESH_COST);
  const forAdvert = { Type: LimitedSaleRefreshType.LimitedSaleRefreshTypeAD };
  expect((await player.ask(CMD.CMD_REFRESH_LIMITED_SALE_REQ, forAdvert)).Code).toBe(errcode.ERR_ADVERT_OUT_OF_LIMLIT);
  await player.ask(CMD.CMD_CLAIM_ADVERT_AWARDS_REQ, { Types: [AdvertType.AdvertTypeLimitedSale] });
  const { Info: another } = await player.ask(CMD.CMD_REFRESH_LIMITED_SALE_REQ, forAdvert);
  expect(another.ADRefreshTimes).toBe(Info.ADRefreshTimes - 1);

  now += SUPPLY_HOURS * 3_600_000;
  expect((await look()).LastRefreshTime).toBe(now / 1000);
});

test('each day sells other tools, each a few times', async () => {
  const look = async () => (await player.ask(CMD.CMD_GET_MALL_VALUABLES_REQ)).ValuablesItems;
  const [first] = await look();
  const { count } = valuables.find(({ id }) => id === first.ConfigID)!;
  const buy = () => player.ask(CMD.CMD_BUY_MALL_VALUABLES_REQ, { ThingIDs: [first.ThingID] });
  for (let i = 0; i < count; i++) expect((await buy()).Code).toBe(0);
  expect([await buy(), await look()]).toMatchObject([soldOut, [{ Count: count }, {}, {}, {}, {}, {}]]);
  now += DAY / 2;
  expect((await look())[0]).not.toMatchObject({ ConfigID: first.ConfigID });
});

test('a pack of diamonds or gold brings them twice the first time', async () => {
  const look = async () => (await player.ask(CMD.CMD_GET_USER_SHOP_COIN_STATUS_REQ)).FirstBuy;
  const buy = (id: number) => deliveries[id]!.deliver!(account(), now)[0]!.Num;
  expect([buy(2101), buy(2201), buy(2301), (await look())[2101]]).toEqual([100, 300, 5, true]);
  account().packsBought[2101] = { count: 1, last: now };
  expect([buy(2101), (await look())[2101]]).toEqual([50, false]);
});

test('large offers come and go with the days, and stop at their last purchase', async () => {
  const look = async () => (await player.ask(CMD.CMD_GET_BANNER_GIFT_REQ)).Items;
  const seen = new Set<number>();
  for (let day = 0; day < 12; day++, now += DAY) {
    const items = await look();
    expect(items).toHaveLength(2);
    for (const { ID, EndTimeTS, CountLeft } of items) {
      seen.add(ID);
      expect([EndTimeTS > now / 1000, deliveries[ID]!.isOffered!(account(), now)]).toEqual([true, true]);
      account().packsBought[ID] = { count: 10 - CountLeft, last: now };
    }
    for (const { ID } of items) account().mall.banners[ID]!.before = account().packsBought[ID]!.count;
  }
  expect(seen.size).toBe(3);
  const [{ ID, CountLeft }] = await look();
  account().packsBought[ID]!.count += CountLeft;
  expect([(await look()).length, deliveries[ID]!.isOffered!(account(), now)]).toEqual([1, false]);
});
