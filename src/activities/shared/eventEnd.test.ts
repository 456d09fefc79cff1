import { expect, test } from 'vitest';
import { openFair } from '../../app/testing/openFair.ts';
import { openMakeup } from '../../app/testing/openMakeup.ts';
import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';

const COINS = 523;
const FIRST_FREE = 21;

async function standAtFair() {
  const { fair, game, world } = await openFair();
  game.eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, [E_curView.Merge, BOARD_ID.MEMORIAL]);
  await world.pass(4);
  return { game, world, board: fair, event: game.moduleManager.actBoardModule, share: game.account.memorial! };
}
async function standAtMakeup() {
  const { board, game, world } = await openMakeup();
  return { game, world, board, event: game.moduleManager.actMakeupBoardModule, share: game.account.makeup! };
}

test.each([
  ['fair', standAtFair],
  ['makeup board', standAtMakeup],
])('whoever still moves things as the %s ends is led out in peace, and has them once', async (_, stand) => {
  const { game, world, board, event, share } = await stand();
  const cells = Array.from({ length: 7 }, (_, i) => FIRST_FREE + i);
  await board.arrange(Object.fromEntries(cells.map((cell) => [cell, COINS])));
  share.run.end = Math.floor(world.now() / 1000) + 3;
  await world.finish(event.loadSummary());
  game.line.delay = () => 100;
  const asked: string[] = [];
  const open = game.popupManager!.open.bind(game.popupManager);
  game.popupManager!.open = (id, options) => {
    asked.push(id);
    return open(id, options);
  };

  board.pace = () => ({ held: 0.05, taken: 0.05 });
  for (let i = 0; game.dataManager.curView === E_curView.Merge; i++)
    await board.drag(FIRST_FREE + (i % 14), FIRST_FREE + ((i + 7) % 14));
  await world.pass(5);
  expect([game.dataManager.curView, asked, world.errors]).toEqual([E_curView.Estate, [], []]);
  expect(game.account.mails.flatMap(({ props }) => props)).toMatchObject([{ ID: COINS, Num: cells.length }]);
});
