/*
 * Runs the whole kit on a started board that already holds two things, then compares the client's
 * data with the server's account.
 */
import { expect, test } from 'vitest';
import { startBoard } from '../app/testing/BoardPlayer.ts';
import { ForTest } from './ForTest.ts';

test('the kit fills the wallet, an empty board and the gift queue, and the server hears of none of it', async () => {
  const player = await startBoard();
  await player.arrange({ 5: 21, 1: 22 });
  const { account, dataManager } = player.game;
  const kit = ForTest.Instance;
  kit.getTestCurrency();
  // The second call shows that amounts are set, not added: power stays 200.
  kit.getTestCurrency();
  kit.getTestValues();
  kit.createBoardThings();
  kit.createAddGifts();
  kit.createCtrlProd();
  const { star, crystal, power, gold, diamond } = dataManager.property;
  expect([star, crystal, power, gold, diamond]).toEqual([40, 100, 200, 10_000, 10_000]);
  expect([dataManager.bagGridCount, dataManager.onceBonus, player.board.cacheThings]).toEqual([
    1,
    true,
    [8, 9, 10, 11],
  ]);
  // Cell 1 is also in the kit's table, but keeps its 22.
  expect([0, 1, 5, 39].map((cell) => player.kind(cell))).toEqual([113, 22, 21, 2]);
  expect(player.board.gridsOnBoard.filter(({ thing }) => thing)).toHaveLength(31); // 30 cells of its own, and one more
  await player.land();
  // The account still has just the two arranged things.
  expect(account.boards[0]!.cells.filter(({ Item }) => Item?.Id)).toHaveLength(2);
});
