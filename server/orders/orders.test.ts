import { expect, test } from 'vitest';
import { CMD } from '../../src/net/schema/CMD.ts';
import { PropertyType } from '../../src/net/schema/enums.ts';
import { errcode } from '../../src/net/schema/errcode.ts';
import type { BoardOrder } from '../../src/net/schema/gen/gamesrv.ts';
import { emptyCell, place } from '../board/cells.ts';
import { GameServer } from '../GameServer.ts';
import { Player } from '../testing/Player.ts';

async function playerWith(things: Record<number, number>) {
  const server = new GameServer();
  const player = await Player.logIn(server);
  const account = server.accounts.ofPlayer('somebody');
  const lay = (more: Record<number, number>) => {
    for (const [cell, kind] of Object.entries(more))
      account.boards[0]!.cells[Number(cell)] = kind ? place(kind, 0, 100 + Number(cell)) : emptyCell();
  };
  lay(things);
  return {
    account,
    lay,
    kinds: (...cells: number[]) => cells.map((cell) => account.boards[0]!.cells[cell]!.Item!.Id),
    orders: async () =>
      (await player.ask(CMD.CMD_GET_BOARD_ORDERS_REQ)) as { Orders: BoardOrder[]; NextUnlock: number },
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
  expect(last.NextUnlock).toBe(8);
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
