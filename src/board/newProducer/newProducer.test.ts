import { expect, test } from 'vitest';
import { POCKET, RAINBOW } from '../../app/testing/kinds.ts';
import { openScene } from '../../app/testing/openScene.ts';
import { Feature } from '../../core/async/Feature.ts';
import { PopupId } from '../../core/PopupId.ts';
import { NewProdListThing } from './NewProdListThing.ts';
import { NewProdPop } from './NewProdPop.ts';

test('a producer introduces itself the first time that it is made', async () => {
  const { game, world, scene, player, tap } = await openScene(PopupId.NEW_PROD);
  await player.arrange({ 10: POCKET, 11: POCKET, 12: POCKET, 13: POCKET });
  await player.merge(10, 11);
  await world.pass(1);
  const pop = scene.findComponent(NewProdPop)!;
  const made = game.dataManager.findThingAttr(player.kind(11))!;
  expect([made.id, pop.thingName.text]).toEqual([POCKET + 1, made.descTitle]);
  expect(pop.thing.thing!.frame).toBe(`producer/${made.category}-${made.level}`);
  const { product } = game.dataManager.producerAttrTable.find(({ id }) => id === made.id)!.detail[0];
  const cells = pop.list.node.children.filter(({ active }) => active);
  expect(cells).toHaveLength(product.length);
  expect(cells.every((cell) => cell.getComponent(NewProdListThing)!.thing!.frame)).toBe(true);
  await tap(pop.closeBtn!.node);
  await player.settle();

  await player.merge(12, 13);
  await world.pass(1);
  expect([player.kind(13), game.popupManager!.isPopupExists(PopupId.NEW_PROD)]).toEqual([made.id, false]);
  expect(world.errors).toEqual([]);
});

test('a new producer is seen at once, also while a slow line keeps its large picture away', async () => {
  const { world, scene, player } = await openScene(PopupId.NEW_PROD);
  const picture = new Feature<void>();
  world.loadPicture = (frame) => (frame.startsWith('producer/') ? picture.get() : Promise.resolve());
  await player.arrange({ 10: POCKET, 11: POCKET });
  await player.merge(10, 11);
  await world.pass(3);
  const { thing } = scene.findComponent(NewProdPop)!.thing;
  expect(thing!.frame).toMatch(/^thing\//);
  picture.resolve();
  await world.pass(0.1);
  expect(thing!.frame).toMatch(/^producer\//);
});

test('all that the first producer of a chain brings is new', async () => {
  const { world, scene, player } = await openScene(PopupId.NEW_PROD);
  await player.arrange({ 10: RAINBOW, 11: RAINBOW });
  await player.merge(10, 11);
  await world.pass(1);
  const marks = scene.findComponent(NewProdPop)!.list.node.findComponents(NewProdListThing);
  const shown = marks.filter(({ node }) => node.activeInTree).map(({ newThing, up }) => [newThing.active, up.active]);
  expect(shown).toEqual(shown.map(() => [true, false]));
  expect(shown.length).toBeGreaterThan(0);
});
