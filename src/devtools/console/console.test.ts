/*
 * Drives the developer console in an opened game scene and checks what it does to the board, the
 * wallet and its log. A shared helper fills fields, presses a button, lets time pass and compares
 * the client's board with the account's cells, so each press also tests the synchronisation.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { openScene } from '../../app/testing/openScene.ts';
import { DevSwitches } from '../../core/DevSwitches.ts';
import { EVT } from '../../core/EVT.ts';
import type { EditBox } from '../../engine/ui/EditBox.ts';
import { PropertyType, THING_STATUS } from '../../net/schema/enums.ts';
import { GM } from './GM.ts';

// Must be set before the scene opens, because the console reads the switch while loading.
beforeEach(() => {
  DevSwitches.SHOW_GM_CONSOLE = true;
});
afterEach(() => {
  DevSwitches.SHOW_GM_CONSOLE = false;
});

async function openConsole() {
  const { game, world, scene } = await openScene();
  const gm = scene.findComponent(GM)!;
  gm.GMBtn.node.emit('click');
  /** Fills the fields in and presses a button; gives the board, on which client and server agree. */
  const press = async (button: 'create' | 'delete' | 'change', fields: Partial<Record<keyof GM, string>>) => {
    // Only the given fields are written; the others keep their text from earlier presses, and the
    // tests below build on that.
    for (const [name, text] of Object.entries(fields)) (gm[name as keyof GM] as EditBox).text = text;
    gm[button].node.emit('click');
    await world.pass(2);
    const own = game.dataManager.getBoardDataByID(0)!.gridsOnBoard.map(({ thing }) => thing?.id ?? 0);
    // Empty cells count as 0 on both sides, so a thing missing on one of them shows up as a
    // difference.
    expect(game.account.boards[0]!.cells.map(({ Item }) => Item?.Id ?? 0)).toEqual(own);
    return own;
  };
  return { game, world, gm, press };
}

test('it empties the main board, and puts things where it is told', async () => {
  const { game, press } = await openConsole();
  const [first, second] = game.dataManager.getBoardDataByID(0)!.thingsOnBoard.map(({ gridIndex }) => gridIndex);
  // With the field empty, each press removes the first thing left on the board, so two presses
  // clear the first two cells that were filled.
  await press('delete', {});
  const board = await press('delete', {});
  expect([board[first!], board[second!], board.filter((kind) => !kind).length]).toEqual([0, 0, 2]);
  // 62 clears nothing, so the number of empty cells stays at two.
  expect((await press('delete', { delIdx: '62' })).filter((kind) => !kind)).toHaveLength(2);
  expect(new Set(await press('delete', { delIdx: '-1' }))).toEqual(new Set([0]));

  // Without a cell the thing goes to the first free one, which is 0 on the emptied board.
  await press('create', { id: '22' });
  // Status 7 does not exist and becomes the normal one, as the last line of this test confirms.
  await press('create', { id: '24', createIdx: '5', createStat: '7' });
  await press('create', { id: '23', createIdx: '6', createStat: '3' });
  // None of these may create anything: cell 5 is taken, cell 62 cannot be used, kind 0 has no
  // attributes and 'x' is no number.
  for (const fields of [{ createIdx: '5' }, { createIdx: '62' }, { id: '0', createIdx: '7' }, { id: 'x' }])
    expect((await press('create', fields)).filter((kind) => kind)).toEqual([22, 24, 23]);
  const { cells } = game.account.boards[0]!;
  expect([0, 5, 6].map((cell) => cells[cell]!.Item!.Status)).toEqual([0, 0, THING_STATUS.BUBBLE]);
});

test('it changes currencies, and shows its log', async () => {
  const { game, gm, press } = await openConsole();
  // Type 5 is Diamond; an amount of -20 leaves 30 in both the client's data and the account.
  await press('change', { type: '5', count: '-20' });
  expect([game.dataManager.property.diamond, game.account.wallet[PropertyType.Diamond]]).toEqual([30, 30]);
  game.eventMgr.emit(EVT.GM_LOG, 'one');
  game.eventMgr.emit(EVT.GM_LOG, 'two');
  expect(gm.innerLog.text).toBe('one\ntwo\n');
});

test('it stays away unless its switch is on', async () => {
  // Overrides what beforeEach has just set, and does so before the scene opens.
  DevSwitches.SHOW_GM_CONSOLE = false;
  const { scene } = await openScene();
  const { GMBtn, BG } = scene.findComponent(GM)!;
  expect([GMBtn.node.active, BG.active]).toEqual([false, false]);
});
