import { beforeEach, expect, test } from 'vitest';
import { openScene } from '../../app/testing/openScene.ts';
import { node } from '../../engine/prefab.ts';
import { BoxReward } from './BoxReward.ts';
import { BoxRewardItem } from './BoxRewardItem.ts';
import boxReward from './box_reward.prefab.ts';

let scene: Awaited<ReturnType<typeof openScene>>;
let box: BoxReward;
let landed: number;
let isOver: boolean;
beforeEach(async () => {
  scene = await openScene();
  box = scene.scene.add(boxReward.build()).getComponent(BoxReward)!;
  landed = 0;
  isOver = false;
});

async function open(...things: string[]) {
  const show = box.playBoxRewardAnimation('none', things, { x: 0, y: -500 }, () => landed++);
  show.then(() => {
    isOver = true;
  });
  await scene.world.pass(4);
}
const rewards = () => box.node.findComponents(BoxRewardItem).length;
const blocked = () => scene.game.gameManager!.blockInput.active;

test('the box shows three rewards of four, waits for a tap, sends them off and stands closed again', async () => {
  const home = box.node.parent;
  scene.game.gm.blockInput(true);
  await open('2-1', '2-2', '2-3', '2-4');
  expect([rewards(), landed, isOver, blocked()]).toEqual([3, 0, false, false]);
  expect(box.node.path).toBe(`${scene.game.effectLayer!.node.path}/box_reward`);
  await scene.tap(box.btnClose.node);
  await scene.world.pass(2);
  expect([rewards(), isOver, box.node.parent, box.spBox.node.active, box.btnClose.node.active]).toEqual([
    0,
    true,
    home,
    true,
    false,
  ]);
  expect([landed > 0, scene.world.errors]).toEqual([true, []]);
});

test('it opens as large as ever out of a popup that was still growing, and comes back to its place there', async () => {
  const popup = scene.scene.add(node('popup', { scale: 0.1 }));
  popup.add(box.node).x = 220;
  await open('2-1');
  expect(box.node.scale).toBe(1);
  popup.scale = 1;
  await scene.tap(box.btnClose.node);
  await scene.world.pass(2);
  expect([box.node.parent, box.node.x, box.node.scale]).toEqual([popup, 220, 1]);
});

test('an empty box, and one whose view is gone, hold up nobody', async () => {
  await open();
  expect(isOver).toBe(true);
  isOver = false;
  await open('2-1');
  box.node.destroy();
  await scene.world.pass(1);
  expect([isOver, blocked(), scene.world.errors]).toEqual([true, false, []]);
});

test('the bubble tells what comes next, and a second tap closes it', async () => {
  const { dataManager } = scene.game;
  dataManager.nextStarAward = { ...dataManager.starAwards[0]!, Thing: [21, 31, 999_999].map((ID) => ({ ID, Num: 1 })) };
  box.openPreview();
  const slots = [box.boxRewardPreview1, box.boxRewardPreview2, box.boxRewardPreview3];
  expect([box.preview.active, slots.map(({ active }) => active)]).toEqual([true, [true, true, false]]);
  await scene.world.pass(1);
  box.openPreview();
  await scene.world.pass(1);
  expect(box.preview.active).toBe(false);
});
