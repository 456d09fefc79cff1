import { expect, test } from 'vitest';
import { BoardPlayer } from '../../app/testing/BoardPlayer.ts';
import { startGame } from '../../app/testing/startGame.ts';
import { EVT } from '../../core/EVT.ts';
import { Node } from '../../engine/Node.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import { FillChanger } from '../producer/FillChanger.ts';
import type { Thing } from '../Thing.ts';
import { cdRing } from './cdRing.ts';
import { ProdFillTips } from './ProdFillTips.ts';
import prodFillTips from './prod_fill_tips.prefab.ts';

test('the ring empties half a second late, twice as fast under an accelerator, and begins anew for a producer', async () => {
  const { world } = await startGame();
  const ring = cdRing();
  world.loop.scene.add(ring.node);
  let ends = 0;
  ring.setCDTime(0, 30);
  expect([ring.isCD, ring.bg.active]).toEqual([false, false]);
  ring.setCallback(null, () => ends++);
  ring.setCDTime(3, 30);
  await world.pass(3.4);
  expect([ring.isCD, ring.bg.active, ends]).toEqual([true, true, 0]);
  await world.pass(0.2);
  expect([ring.isCD, ring.bg.active, ends]).toEqual([false, false, 1]);

  const prod = { isShowCD: true, getCurCD: () => 7, getTotalCD: () => 10, isValid: () => true };
  ring.setCallback({ prod, accSince: 1, attr: { cd: 10 } } as unknown as Thing);
  ring.setCDTime(3.5, 10);
  await world.pass(1.9);
  expect(ring.cd.fillRange).toBeCloseTo(0.02, 1);
  await world.pass(0.2);
  expect([ring.isCD, ring.cd.fillRange]).toEqual([true, expect.closeTo(0.75, 1)]);
  ring.resetCD();
  expect(ring.bg.active).toBe(false);
});

test('a bubble names the thing that the producer of the memorial board waits for, while one lies there', async () => {
  const game = await startGame();
  const { world, dataManager, eventMgr, moduleManager, thingManager } = game;
  const loaded = moduleManager.mergeModule.loadBoardInfo(BOARD_ID.MEMORIAL);
  await new BoardPlayer(game).finish(loaded);
  const { gridsOnBoard } = dataManager.getBoardDataByID(BOARD_ID.MEMORIAL)!;
  const cells = world.loop.scene.add(new Node('cells'));
  for (const grid of gridsOnBoard) grid.gridCtrl = cells.add(new Node(`${grid.index}`, { x: grid.index }));
  const place = (kind: number, cell: number) => {
    gridsOnBoard[cell]!.thing = null;
    return thingManager.createThing(BOARD_ID.MEMORIAL, kind, cell)!;
  };
  const producer = place(11, 20);
  Object.assign(producer.attr, { fillChangeTo: 12 });
  producer.fillChanger = Object.assign(new FillChanger(), { curNeedFill: [2403] });

  const tips = world.loop.scene.add(prodFillTips.build()).getComponent(ProdFillTips)!;
  const { node } = tips.ani;
  const after = async (seconds: number) => {
    await world.pass(seconds);
    return node.active;
  };
  // once without the thing
  expect([await after(4.9), await after(0.2), await after(4.5)]).toEqual([false, true, false]);
  expect([tips.lbNum.text, node.worldPosition]).toEqual(['3', { x: 20, y: 52 }]);
  expect(await after(12)).toBe(false);

  const needed = place(21, 21);
  Object.assign(needed.attr, { id: 2403 });
  eventMgr.emit(EVT.SHOW_PROD_FILL_TIPS, 2403);
  expect([await after(5.2), await after(4.3), await after(4.8), await after(0.4)]).toEqual([true, false, false, true]);
  eventMgr.emit(EVT.HIDE_PROD_FILL_TIPS);
  expect([await after(0.4), await after(4.6), await after(0.5)]).toEqual([false, false, true]);
});
