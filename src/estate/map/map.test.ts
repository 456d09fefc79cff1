/*
 * Plays the map in an opened scene whose time the tests move on themselves. start finishes a
 * number of tasks directly; endChapter adds the last one through the estate view and stops once
 * the choice of looks is dealt with. From there the tests follow the photo, the way to the next
 * chapter, and a photo that loads late. The scene is shared by the helpers and set by start, which
 * has to run before they are used.
 */
import { expect, test, vi } from 'vitest';
import { openScene } from '../../app/testing/openScene.ts';
import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { assets } from '../../engine/assets/assets.ts';
import { Camera } from '../../engine/Camera.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import { FloatGiftEntrance } from '../../store/floatGift/FloatGiftEntrance.ts';
import { ChapterCompletePop } from '../chapters/ChapterCompletePop.ts';
import { DecorateSelectPanel } from '../skins/DecorateSelectPanel.ts';
import { build } from '../testing/build.ts';
import { EstateMapContent } from './EstateMapContent.ts';
import { EstateMapViewCtrl } from './EstateMapViewCtrl.ts';

let scene: Awaited<ReturnType<typeof openScene>>;
async function start(tasks: number) {
  scene = await openScene(
    PopupId.CHAPTER_COMPLETE,
    PopupId.STAR_LEVEL_UP,
    'estate/estate_view_01',
    'estate/map/estate_map',
    'store/floatGift/gift_balloon',
  );
  const { game, world } = scene;
  const { account, estateManager } = game;
  account.wallet[PropertyType.Crystal] = 5000;
  account.starStage = 1000; // no chests on the way
  await world.until(() => estateManager.dataReadyFlag.isDone);
  // One build at a time, reading the list afresh, since a finished task changes what is unlocked.
  for (let i = 0; i < tasks; i++) await build(game, estateManager.tasks.unlockedTasks[0]!);
}
/**
 * Looked up at each call, because the map exists only after the change of view.
 */
const content = () => scene.scene.findComponent(EstateMapContent)!;
const titles = () => content().items.map((item) => item!.titleBgVS.currentViewStack);

test('the map shows where one is, and leads back, also when a gift floats over it', async () => {
  await start(3);
  const { game, world } = scene;
  const posted: string[] = [];
  // Just enough of a host to record the type of each message in the order of posting.
  world.host = {
    system: {},
    postToFriends: ({ type }: { type: string }) => posted.push(type),
  } as never;
  game.eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, E_curView.Map);
  await world.until(() => game.dataManager.curView === E_curView.Map);
  await world.pass(2);
  // Three builds don't complete the first chapter, so it is still the current one ('fen') and the
  // other five are 'hui'.
  expect(titles()).toEqual(['fen', 'hui', 'hui', 'hui', 'hui', 'hui']);
  const { node } = content();
  // With no chapter before the current one, the content goes to its lowest position.
  expect(node.y).toBe(node.height - node.parent!.height / 2); // the lower end
  const [sign] = content().summary;
  expect([sign!.lbRepairProgress.text, sign!.lbStarProgress.text]).toEqual([
    '3/27',
    `${game.dataManager.property.star}/102`,
  ]);
  // Just the last three count, as scrolling may have posted offsets before. The offset has to
  // follow the configuration.
  expect([posted.slice(-3), game.propertyUI!.node.active]).toEqual([
    ['init', 'setMapPositionConfig', 'updateScrollPosition'],
    false,
  ]);

  // Wallet and displayed property are set together so that they agree.
  game.account.wallet[PropertyType.Star] = game.dataManager.property.star = 6;
  await world.until(() => game.floatGiftModule.isActivated, 120);
  await world.pass(8);
  const { boxStar, btnBack } = scene.scene.findComponent(EstateMapViewCtrl)!;
  const gift = scene.scene.findComponent(FloatGiftEntrance)!.node;
  expect(boxStar.worldPosition.x - gift.worldPosition.x).toBeGreaterThan(200); // it doesn't cover the stars either
  // A tap needs screen coordinates, so the button's place goes through the camera that draws it.
  await world.tap(Camera.of(btnBack.node)!.toScreen(btnBack.node.worldPosition));
  await world.until(() => game.dataManager.curView === E_curView.Estate);
  expect([posted.at(-1), game.propertyUI!.node.active]).toEqual(['destroy', true]);
});

/** Builds the last place of a chapter, and ends with the choice of its looks. */
async function endChapter() {
  // Nine builds leave the first chapter one short; the tenth is requested from a bubble in the
  // estate, as a player would do it.
  await start(9);
  const { game, world } = scene;
  game.eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, E_curView.Estate);
  // The task to build is taken from the first bubble, so there must be one.
  await world.until(() => game.estateManager.viewCtrl?._taskBubbles.length);
  await world.pass(2);
  await scene.closeAll();
  const view = game.estateManager.viewCtrl!;
  view.storyPlayer = null; // the chapter's story takes its time
  view.requestBuild(view._taskBubbles[0]!.task!);
  await world.until(() => game.effectLayer!.inPlayingRewardAni);
  await world.pass(2);
  await world.tap({ x: 405, y: 300 });
  await world.until(() => game.popupManager!.getExistsPopup(PopupId.CARD_BOX_OPEN_VIEW)?.popup);
  await world.pass(7);
  await world.tap({ x: 405, y: 300 }); // the cards are seen
  await world.until(() => scene.scene.findComponent(DecorateSelectPanel)?.node.active);
  game.popupManager!.closeById(PopupId.STAR_LEVEL_UP);
  await world.pass(1);
  await world.tap({ x: 405, y: 1200 });
}
const photo = () => scene.scene.findComponent(ChapterCompletePop);

test('the last build of a chapter ends on the map, where the next chapter opens', async () => {
  await endChapter();
  const { game, world } = scene;
  await world.until(photo);
  await world.pass(2);
  const { btnConfirm, lbChapter } = photo()!;
  expect(lbChapter.text).toBe('老屋');
  for (let taps = 2; taps > 0; taps--)
    await world.tap(Camera.of(btnConfirm.node)!.toScreen(btnConfirm.node.worldPosition));
  // An active marker means that the old state has been set up, but the journey may have just
  // begun.
  await world.until(() => game.dataManager.curView === E_curView.Map && content().indicator.node.active);
  // The first chapter is complete by now, yet it is still shown as current and the second as
  // locked, until the marker has arrived.
  expect(titles().slice(0, 3)).toEqual(['fen', 'hui', 'hui']);
  await world.until(() => !photo());
  const { indicator, items } = content();
  const way: number[] = [];
  // The condition also samples the marker's height each time it is checked, until the second
  // chapter turns current.
  await world.until(() => {
    way.push(indicator.node.y);
    return titles()[1] === 'fen';
  });
  // More than 80 samples show that the marker travelled and didn't jump, and the last one is the
  // new chapter's own height. Input is still blocked at this moment.
  expect([way.length > 80, way.at(-1), game.gameManager!.blockInput.active]).toEqual([
    true,
    items[1]!.indicatorMapPosition.y,
    true,
  ]);
  await world.pass(2);
  // Once the animation is over, the first chapter changes to 'lan', the marker is hidden and the
  // input is free again.
  expect([titles().slice(0, 3), indicator.node.active, game.gameManager!.blockInput.active]).toEqual([
    ['lan', 'fen', 'hui'],
    false,
    false,
  ]);
});

test('whoever goes on before the photo of a completed chapter has loaded is led to it when he is free', async () => {
  // Taken before the spy replaces it, so that the mock can call the real loader; call gives it
  // back its this.
  const { load } = assets;
  const slow = vi.spyOn(assets, 'load').mockImplementation(async (path) => {
    // Only the photo's popup is held up, by 60 seconds. Without a popup manager there is no delay.
    if (path === PopupId.CHAPTER_COMPLETE && scene.game.popupManager) await scene.game.popupManager.waitSeconds(60);
    return load.call(assets, path) as never;
  });
  await endChapter();
  const { game, tap, world } = scene;
  const { dataManager, gameManager, popupManager } = game;
  await world.pass(5);
  await tap(gameManager!.estateUI.btnGotoMerge.node);
  await world.pass(5);
  // An open popup keeps the player busy while the load ends: the waits of 5, 5 and 60 seconds
  // outlast the delay of 60.
  popupManager!.open(PopupId.SETTINGS);
  await world.pass(60);
  slow.mockRestore();
  // The photo has had time to load, but it neither opens over the settings nor pulls the player
  // out of the market.
  expect([dataManager.curView, photo()]).toEqual([E_curView.Merge, null]);
  popupManager!.closeById(PopupId.SETTINGS);
  await world.until(() => popupManager!.getExistsPopup(PopupId.UNIT_AWARD)?.popup); // the chapter's pack greets him
  popupManager!.closeById(PopupId.UNIT_AWARD);
  // With both popups closed nothing holds the photo back, and the view has changed to the estate
  // for it.
  await world.until(photo);
  expect(dataManager.curView).toBe(E_curView.Estate);
});
