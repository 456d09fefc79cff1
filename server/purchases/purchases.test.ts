import { afterEach, beforeEach, expect, test } from 'vitest';
import { CMD } from '../../src/net/schema/CMD.ts';
import { ORDER_STATUS, PropertyType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import { GiftPack } from '../content/store/GiftPack.ts';
import { GameServer } from '../GameServer.ts';
import { Player } from '../testing/Player.ts';
import { deliveries } from './deliveries.ts';
import { payOrder } from './testing/payOrder.ts';

const { ORDER_NOT_PAY, ORDER_EXPIRE, ORDER_DELIVERED, ORDER_CONFIRMED } = ORDER_STATUS;
const pack = GiftPack.find(({ Property }) => Property![0]?.Type === PropertyType.Diamond)!;
const diamonds = pack.Property![0]!.Num!;

let now: number;
let server: GameServer;
let player: Player;
const rules = deliveries[pack.ID!]!;
afterEach(() => {
  deliveries[pack.ID!] = rules;
});
beforeEach(async () => {
  deliveries[pack.ID!] = {}; // it brings its contents, and no more
  now = Date.UTC(2026, 0, 5);
  server = new GameServer({ now: () => now });
  player = await Player.logIn(server);
});
const owned = () => server.accounts.ofPlayer('somebody').wallet[PropertyType.Diamond]! - 50;
const order = async (): Promise<string> =>
  (await player.ask(CMD.CMD_CHECK_GOODS_INFO_REQ, { GoodsID: pack.ID! })).OrderId;
const look = async (id: string) => (await player.ask(CMD.CMD_CHECK_PAY_RESULT_REQ, { OrderIds: [id] })).OrderResult[0];
const status = async (id: string) => (await look(id)).OrderStatus;

test('a paid order is delivered once, until the client has confirmed it', async () => {
  const id = await order();
  expect([await status(id), owned()]).toEqual([ORDER_NOT_PAY, 0]);
  expect([await payOrder(server, id), await payOrder(server, id), owned()]).toEqual([200, 200, diamonds]);
  expect(player.pushes).toEqual([CMD.CMD_PAY_RESULT_NOTIFY]);
  const { PayResult, OrderStatus } = await look(id);
  expect([OrderStatus, PayResult.PID]).toEqual([ORDER_DELIVERED, pack.ID]);
  expect(PayResult.CurProperty).toContainEqual({ Type: PropertyType.Diamond, Num: 50 + diamonds });

  const unconfirmed = async () => (await player.ask(CMD.CMD_GET_NOT_CONFIRM_ORDERS_REQ)).NotConfirmOrder;
  expect([await unconfirmed(), await unconfirmed()]).toEqual([[{ OrderId: id }], [{ OrderId: id }]]);
  const { Mails } = await player.ask(CMD.CMD_GET_MAIL_LIST_REQ, { limit: 50 });
  expect(Mails.filter(({ Title }: { Title: string }) => Title === 'receipt')).toMatchObject([{ Props: [] }]);

  const confirm = () => player.ask(CMD.CMD_PAY_RESULT_CONFIRM_REQ, { OrderIds: [id, 'forgotten'] });
  for (const { ConfirmOrder } of [await confirm(), await confirm()]) expect(ConfirmOrder).toEqual([id, 'forgotten']);
  expect([await status(id), await unconfirmed(), owned()]).toEqual([ORDER_CONFIRMED, [], diamonds]);
});

test('the record tells what a player has paid in all', async () => {
  const paid = async () => (await player.ask(CMD.CMD_GET_USERINFO_REQ)).TotalPay;
  await order();
  expect(await paid()).toBe(0);
  for (let times = 0; times < 2; times++) await payOrder(server, await order());
  expect(await paid()).toBe(2 * pack.Price!);
});

test('an order ends when it is cancelled or 15 minutes old; money that comes later still counts', async () => {
  const cancelled = await order();
  await payOrder(server, cancelled, false);
  const late = await order();
  expect([await status(cancelled), await status(late)]).toEqual([ORDER_EXPIRE, ORDER_NOT_PAY]);
  now += 15 * 60_000;
  expect([await status(late), await status('forgotten')]).toEqual([ORDER_EXPIRE, ORDER_EXPIRE]);
  await payOrder(server, late);
  await payOrder(server, late, false);
  expect([await status(late), owned()]).toEqual([ORDER_DELIVERED, diamonds]);
});

test('who tries again goes on with the order that is open, so that none is paid twice', async () => {
  const id = await order();
  now += 10 * 60_000;
  expect(await order()).toBe(id);
  now += 10 * 60_000;
  expect(await status(id)).toBe(ORDER_NOT_PAY);
  await payOrder(server, id);
  expect(await order()).not.toBe(id);
});

test('a delivery that fails gives nothing, and can be made up for', async () => {
  const id = await order();
  deliveries[pack.ID!] = {
    deliver(account) {
      account.wallet[PropertyType.Diamond]! += 7;
      throw new Error('no such thing');
    },
  };
  await expect(payOrder(server, id)).rejects.toThrow('no such thing');
  expect([await status(id), owned()]).toEqual([ORDER_NOT_PAY, 0]);
  deliveries[pack.ID!] = {};
  await payOrder(server, id);
  expect([await status(id), owned()]).toEqual([ORDER_DELIVERED, diamonds]);
});

test('no order comes about for what is not sold, and only development takes make-believe money', async () => {
  expect((await player.ask(CMD.CMD_CHECK_GOODS_INFO_REQ, { GoodsID: 999_999 })).Code).toBe(
    errcode.ERR_GOODS_INFO_NOT_FOUND,
  );
  const id = await order();
  const release = new GameServer({ now: () => now, development: false });
  release.accounts.ofOrder = (order) => server.accounts.ofOrder(order);
  expect([await payOrder(release, id), owned(), await status(id)]).toEqual([403, 0, ORDER_NOT_PAY]);
  expect([await payOrder(release, id, false), await status(id)]).toEqual([200, ORDER_EXPIRE]);
  expect([await payOrder(server, 'unknown'), await payOrder(server, '')]).toEqual([404, 404]);
});
