import { beforeEach, expect, test } from 'vitest';
import { CMD } from '../../src/net/schema/CMD.ts';
import { GoodsType, PropertyType, ShopShelfType } from '../../src/net/schema/enums.ts';
import type { GoodsInfo } from '../../src/net/schema/gen/gamesrv.ts';
import { findRow } from '../content/findRow.ts';
import { DAY, nextMidnight } from '../days.ts';
import { GameServer } from '../GameServer.ts';
import { deliverOrder, findOrder } from '../purchases/payOrders.ts';
import { Player } from '../testing/Player.ts';
import { shops } from './shops.ts';

const { Gold, Diamond } = PropertyType;
const { ShopShelfTypeDaily } = ShopShelfType;

let now: number;
let server: GameServer;
let player: Player;
beforeEach(async () => {
  now = new Date(2026, 4, 1, 12).getTime();
  server = new GameServer({ now: () => now });
  player = await Player.logIn(server);
});
const account = () => server.accounts.ofPlayer('somebody');
const shelf = async (Type: ShopShelfType): Promise<GoodsInfo[]> =>
  (await player.ask(CMD.CMD_GET_GOODS_INFO_REQ, { Type })).Goods;
const buy = ({ Type, ClaimID }: GoodsInfo) => player.ask(CMD.CMD_EXCHANGE_SHOP_GOODS_REQ, { Type, ClaimID });

test('the deal of the day is sold as often as its shelf says, until the next day brings another', async () => {
  account().wallet[Gold] = account().wallet[Diamond] = 100;
  const [deal] = await shelf(ShopShelfTypeDaily);
  expect(deal).toMatchObject({ Index: 2, CountLeft: 2, NextRefreshTime: nextMidnight(now) / 1000 });
  const currency = deal!.GainType === GoodsType.GoodsTypeGold ? Gold : Diamond;
  const reply = await buy(deal!);
  expect(reply.RewardProps).toMatchObject(deal!.Props);
  expect(reply.CurrProps).toContainEqual(expect.objectContaining({ ID: currency, Num: 100 - deal!.Price }));
  await buy(deal!);
  expect([(await buy(deal!)).Code > 0, account().wallet[currency]]).toEqual([true, 100 - 2 * deal!.Price]);
  expect(account().boards[0]!.gifts).toHaveLength(2 * deal!.Props[0]!.Num);
  now += DAY;
  const [next] = await shelf(ShopShelfTypeDaily);
  expect([next!.CountLeft, next!.ClaimID === deal!.ClaimID]).toEqual([2, false]);
});

test('what a purchase lacks, or a good of another shelf, changes nothing', async () => {
  account().wallet[Gold] = account().wallet[Diamond] = 1;
  const [deal] = await shelf(ShopShelfTypeDaily);
  expect((await buy(deal!)).Code).toBeGreaterThan(0);
  expect((await buy({ ...deal!, Type: ShopShelfType.ShopShelfTypeCardBoxShop })).Code).toBeGreaterThan(0);
  expect([(await shelf(ShopShelfTypeDaily))[0]!.CountLeft, account().boards[0]!.gifts]).toEqual([2, []]);
});

test('packs on a shelf are sold one after the other, each once a day, and those for the bag once', async () => {
  const { ShopShelfTypeBotanyCharger: plants, ShopShelfTypeBagCharger: bags } = ShopShelfType;
  const left = async (type: ShopShelfType) => (await shelf(type)).map(({ CountLeft }) => CountLeft);
  const pay = async (GoodsID: number) => {
    const { OrderId, Code } = await player.ask(CMD.CMD_CHECK_GOODS_INFO_REQ, { GoodsID });
    if (!Code) deliverOrder(account(), findOrder(account(), OrderId)!, now);
    return !Code;
  };
  const [first, second] = await shelf(plants);
  const [bag] = await shelf(bags);
  expect([await left(plants), await pay(second!.GiftPackId), await pay(first!.GiftPackId)]).toEqual([
    [1, 0, 0],
    false,
    true,
  ]);
  expect([await left(plants), await pay(first!.GiftPackId), await pay(bag!.GiftPackId)]).toEqual([
    [0, 1, 0],
    false,
    true,
  ]);
  now += DAY;
  expect([await left(plants), await left(bags)]).toEqual([
    [1, 0, 0],
    [0, 1, 0, 0],
  ]);
});

test('no good has the number of another, none is given away by mistake, and gold buys at twice the selling price', () => {
  const goods = shops.flatMap((shop) => shop.goods);
  expect(new Set(goods.map(({ id }) => id)).size).toBe(goods.length);
  for (const { id, gain, price, advert, pack, props = [] } of goods) {
    expect(gain === GoodsType.GoodsTypeFree || !!(price || advert || pack), `good ${id}`).toBe(true);
    const worth = props.reduce((sum, { ID, Num }) => sum + Num! * 2 ** (findRow('Thing', ID!)!.Level! - 2), 0);
    if (gain === GoodsType.GoodsTypeGold) expect(price, `good ${id}`).toBeGreaterThanOrEqual(2 * worth);
  }
});
