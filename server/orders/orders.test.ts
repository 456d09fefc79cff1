import { expect, test } from 'vitest';
import { CMD } from '../../src/net/schema/CMD.ts';
import { PropertyType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { BoardOrder } from '../../src/net/schema/gen/gamesrv.ts';
import { guestFor } from '../../src/orders/guests.ts';
import { emptyCell, place } from '../board/cells.ts';
import { categoryOf, tapsFor } from '../content/board/taps.ts';
import { orderChains, tutorial } from '../content/orders/orderChains.ts';
import { GameServer } from '../GameServer.ts';
import { Player } from '../testing/Player.ts';

const POCKET = 24;
/** the first producer of each kind */
const PRODUCERS = [POCKET, 52, 99, 135, 155, 182, 214, 600];

async function playerWith(things: Record<number, number>) {
  const server = new GameServer();
  const player = await Player.logIn(server);
  const account = server.accounts.ofPlayer('somebody');
  const lay = (kind: number, cell: number) => {
    account.boards[0]!.cells[cell] = kind ? place(kind, 0, 100 + cell) : emptyCell();
  };
  for (const [cell, kind] of Object.entries(things)) lay(kind, Number(cell));
  return {
    account,
    kinds: (...cells: number[]) => cells.map((cell) => account.boards[0]!.cells[cell]!.Item!.Id),
    orders: async () =>
      (await player.ask(CMD.CMD_GET_BOARD_ORDERS_REQ)) as { Orders: BoardOrder[]; NextUnlock: number },
    /** hands in whatever is asked for */
    async fulfil(order: BoardOrder) {
      const kinds = order.Duty.flatMap(({ Thing, Count }) => Array<number>(Count).fill(Thing));
      const cells = kinds.map((_, i) => 61 - i);
      for (const [i, kind] of kinds.entries()) lay(kind, cells[i]!);
      return (await this.submit(order, cells)) as { Code: number; Orders: BoardOrder[] };
    },
    submit: ({ OrderChianId, OrderId }: BoardOrder, GridIDs: number[]) =>
      player.ask(CMD.CMD_NEW_SUBMIT_ORDER_REQ, { ChainID: OrderChianId, OrderID: OrderId, GridIDs }),
  };
}

test('the two guests of the tutorial come one after the other, then one for each of the first chains', async () => {
  const { account, kinds, orders, submit } = await playerWith({ 0: 33, 1: 38, 2: 24 });
  const [first, ...none] = (await orders()).Orders;
  expect([first!.Duty, none]).toEqual([[{ Thing: 33, Count: 1 }], []]);

  const reply = await submit(first!, [0]);
  expect(reply.CurrProps).toMatchObject([{ Type: 1, ID: PropertyType.Crystal, Num: first!.Rewards[0]!.Num }]);
  // whoever missed the reply asks again, and is not paid again
  expect(await submit(first!, [0])).toEqual(reply);
  expect([kinds(0), account.wallet[PropertyType.Crystal]]).toEqual([[0], first!.Rewards[0]!.Num]);

  const last = await submit(reply.Orders[0], [1]);
  expect(last.Orders.map(({ OrderChianId }: BoardOrder) => OrderChianId)).toEqual([200, 300]);
  expect(last.NextUnlock).toBe(7);
});

test.each([
  ['an empty cell', [3], errcode.ERR_GRID_IS_EMPTY],
  ['another thing', [2], errcode.ERR_ORDER_THING_NOT_FOUND],
  ['too much', [0, 2], errcode.ERR_ORDER_THING_NOT_FOUND],
  ['nothing', [], errcode.ERR_ORDER_THING_NOT_FOUND],
  ['one thing counted twice', [0, 0], errcode.ERR_ORDER_THING_NOT_FOUND],
  ['a crated thing', [1], errcode.ERR_GRID_THING_STATUS_INVALID],
  ['a cell that is not there', [99], errcode.ERR_OPTION_LOCATION_OUT_OF_RANGE],
])('an order is refused for %s', async (_, cells, code) => {
  const { account, kinds, orders, submit } = await playerWith({ 0: 33, 1: 33, 2: 34, 3: 0 });
  account.boards[0]!.cells[1]!.Item!.Status = 2;
  const before = await orders();
  expect((await submit(before.Orders[0]!, cells)).Code).toBe(code);
  expect([kinds(0, 1, 2), account.wallet[PropertyType.Crystal]]).toEqual([[33, 33, 34], 0]);
  expect(await orders()).toEqual(before);
});

test('every guest asks for what he likes, for two kinds at most, and for nothing that takes too long', () => {
  const wrong = [tutorial, ...orderChains].flatMap(({ id, orders }) =>
    orders.filter((kinds) => {
      const likes = guestFor(categoryOf(kinds[0]!), []).chains;
      return tapsFor(kinds) > 130 || new Set(kinds).size > 2 || !likes.includes(categoryOf(kinds[0]!)) || id % 100;
    }),
  );
  expect(wrong).toEqual([]);
});

/** As a player who is through the tutorial, with some producers and nothing else. */
async function regular(producers: number[], stars: number) {
  const player = await playerWith(Object.fromEntries(Array.from({ length: 62 }, (_, i) => [i, producers[i] ?? 0])));
  player.account.orderPlaces = { [tutorial.id]: tutorial.orders.length };
  player.account.wallet[PropertyType.Star] = stars;
  return player;
}

test('each chain goes on for ever, and never brings the same order twice running', async () => {
  const player = await regular(PRODUCERS, 100);
  let { Orders } = await player.orders();
  expect(Orders.map(({ OrderChianId }) => OrderChianId)).toEqual(orderChains.map(({ id }) => id));
  for (let i = 0; i < 60; i++)
    for (const { id } of orderChains) {
      const order = Orders.find(({ OrderChianId }) => OrderChianId === id)!;
      const reply = await player.fulfil(order);
      expect(reply.Code).toBe(0);
      expect(reply.Orders.filter(({ OrderId }) => OrderId === order.OrderId)).toEqual([]);
      expect(reply.Orders.length).toBe(orderChains.length);
      Orders = reply.Orders;
    }
});

test('who has a producer before its guests open gets two of their orders', async () => {
  const URN = 155;
  const player = await regular([POCKET, URN], 9);
  const early = async () => (await player.orders()).Orders.find(({ OrderChianId }) => OrderChianId === 600);
  for (let i = 0; i < 2; i++) expect((await player.fulfil((await early())!)).Code).toBe(0);
  expect(await early()).toBeUndefined();
});

test('the first two chains need the pocket only, and one guest at most asks for what has no producer yet', async () => {
  const beginner = await regular([POCKET], 0);
  const later = await regular([POCKET, 94, 179], 100);
  for (const [player, chains] of [
    [beginner, [200, 300]],
    [later, [200, 300, 400]],
  ] as const)
    for (let i = 0; i < 30; i++)
      for (const chain of [200, 300]) {
        const { Orders } = await player.orders();
        expect(Orders.map(({ OrderChianId }) => OrderChianId)).toEqual(chains);
        await player.fulfil(Orders.find(({ OrderChianId }) => OrderChianId === chain)!);
      }
});
