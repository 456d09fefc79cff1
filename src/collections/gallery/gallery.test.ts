import { expect, test } from 'vitest';
import { openSceneOf } from '../../app/testing/openScene.ts';
import { startGame } from '../../app/testing/startGame.ts';
import { EVT } from '../../core/EVT.ts';
import { PlatformConfig } from '../../core/PlatformConfig.ts';
import { PopupId } from '../../core/PopupId.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { BOARD_ID, PropertyType, ThingManualUnlockStatus } from '../../net/schema/enums.ts';
import { GalleryDetailElement } from './GalleryDetailElement.ts';
import { GalleryPop } from './GalleryPop.ts';
import { GalleryThingClass } from './GalleryThingClass.ts';
import { GalleryThingClassLine } from './GalleryThingClassLine.ts';
import { GalleryTotalCheckPoint } from './GalleryTotalCheckPoint.ts';

const { MAIN, MEMORIAL, MAKEUP } = BOARD_ID;
const { Unlocked } = ThingManualUnlockStatus;
const { Diamond, Star } = PropertyType;

/** A player with many stars, who finds things. */
async function start() {
  const game = await startGame({ knowsAll: true });
  const { account, dataManager, eventMgr, moduleManager, networkManager, world } = game;
  const module = moduleManager.galleryModule;
  await world.until(() => module.getGroup(MAIN).length);
  const before = module.isOpen;
  account.starStage = dataManager.starStage = account.wallet[Star] = dataManager.property.star = 90;
  eventMgr.emit(EVT.ESTATE_STAR_GROW_COMPLETE, { from: 0, to: 90 });
  await world.pass(1);
  const kindsOf = (board: BOARD_ID) =>
    module
      .getGroup(board)
      .flatMap(({ classes }) => classes.flatMap(({ gThings }) => gThings.map(({ attr }) => attr.id)));
  return {
    game,
    module,
    kindsOf,
    opened: [before, module.isOpen],
    async find(kinds: readonly number[], status = Unlocked) {
      for (const kind of kinds) account.manual[kind] = status;
      networkManager.send(CMD.CMD_GET_THING_MANUAL_REQ, {});
      await world.pass(1);
    },
  };
}

test('only what was unlocked on the main board counts for a title', async () => {
  const { find, game, kindsOf, module, opened } = await start();
  expect([opened, module.findClass(1)?.name, module.findClass(999)]).toEqual([[false, true], '魔法甜点', undefined]);
  const reached = () => module.checkPoints.map(({ hasReward }) => hasReward);
  const already = module.checked;
  const rest = kindsOf(MAIN).filter((kind) => !game.account.manual[kind]);
  await find([...kindsOf(MEMORIAL), ...kindsOf(MAKEUP)]);
  await find(rest, ThingManualUnlockStatus.Show);
  expect([module.checked, ...reached()]).toEqual([already, false, false, false]);
  await find(rest.slice(0, 79 - already));
  expect([module.checked, ...reached()]).toEqual([79, false, false, false]);
  await find(rest.slice(0, 80 - already));
  expect([module.checked, ...reached()]).toEqual([80, true, false, false]);
});

test('without the gallery nobody asks for it', async () => {
  PlatformConfig.GALLERY = false;
  const { moduleManager } = await startGame();
  PlatformConfig.GALLERY = true;
  const { galleryModule: module } = moduleManager;
  expect([module.isOpen, module.hasReward, module.findClass(1)]).toEqual([false, false, undefined]);
});

test('groups hang three in a line; their stars and the rewards of their things are claimed once', async () => {
  const { find, game, module } = await start();
  const { account, dataManager, line } = game;
  const { scene, world } = await openSceneOf(game, PopupId.GALLERY, PopupId.GALLERY_DETAIL);
  const group = module.getGroup(MAIN)[1]!;
  await find(group.classes.flatMap(({ gThings }) => gThings.map(({ attr }) => attr.id)));
  const popupManager = game.popupManager!;
  await world.finish(popupManager.open(PopupId.GALLERY));
  await world.finish(scene.findComponent(GalleryPop)!.close()!);
  await world.finish(popupManager.open(PopupId.GALLERY)); // it's kept, and shows each group once
  const sections = scene.findComponent(GalleryPop)!.container;
  const linesOf = (board: BOARD_ID) =>
    sections[board]!.findComponents(GalleryThingClassLine).map(({ thingClasses }) =>
      thingClasses.map(({ validNode, todoNode }) => (validNode.active ? '#' : todoNode.active ? '+' : '-')).join(''),
    );
  expect([linesOf(MAIN).at(-1), linesOf(MEMORIAL), linesOf(MAKEUP)]).toEqual(['#+-', ['##-'], ['###', '---']]);

  const [covered, tile] = sections[MAIN]!.findComponents(GalleryThingClass) as [GalleryThingClass, GalleryThingClass];
  expect([tile.mask, tile.dot, tile.full, tile.get.node].map(({ active }) => active)).toEqual([
    false,
    true,
    false,
    true,
  ]);
  expect([covered.get.node.active, covered.progress.node.active]).toEqual([false, true]);

  // its answer is lost, and asked for again
  const stars = account.wallet[Star]!;
  line.fate = ({ Head }) => {
    if (Head!.Cmd !== CMD.CMD_GALLERY_CLAIM_REWARD_RSP) return 'pass';
    line.fate = () => 'pass';
    return 'drop';
  };
  tile.get.node.emit('click');
  await world.pass(20);
  expect([dataManager.property.star, tile.get.node.active, tile.starNode.active]).toEqual([
    stars + group.star,
    false,
    false,
  ]);

  tile.detail.node.emit('click');
  await world.pass(2);
  const [thing] = scene.findComponents(GalleryDetailElement);
  const diamonds = account.wallet[Diamond]!;
  thing!.getBtn.node.emit('click');
  thing!.getBtn.node.emit('click');
  await world.pass(5);
  expect([thing!.rewawrdNode.active, account.wallet[Diamond], dataManager.property.diamond]).toEqual([
    false,
    diamonds + 1,
    diamonds + 1,
  ]);
  // it closes before the answer is there
  scene.findComponents(GalleryDetailElement)[1]!.getBtn.node.emit('click');
  popupManager.closeById(PopupId.GALLERY_DETAIL);
  await world.pass(5);
  expect([dataManager.property.diamond, world.errors]).toEqual([diamonds + 2, []]);
  expect(scene.findComponents(GalleryDetailElement)).toEqual([]);
  expect(scene.findComponents(GalleryTotalCheckPoint)[0]!.lock.active).toBe(true);
});
