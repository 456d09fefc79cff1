/*
 * Plays the assembly popup against a test world and compares what the client holds with the
 * account behind it. Before each test a fresh scene is opened and ten tasks are built; from then
 * on the claims that go up the line are noted in a shared list. The tests tap or emit clicks, let
 * time pass, and swap the fate of frames to lose replies. A test that sets its own fate has to
 * hand the other frames to the earlier one, or the claims are no longer counted.
 */
import { beforeEach, expect, test } from 'vitest';
import { openScene } from '../../app/testing/openScene.ts';
import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { Camera } from '../../engine/Camera.ts';
import type { Component } from '../../engine/Component.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import { errcode } from '../../net/schema/errcode.ts';
import { ESTATE_VIEW_STATUS } from '../ESTATE_VIEW_STATUS.ts';
import { build } from '../testing/build.ts';
import { AssemblyEstateChapterInfo } from './AssemblyEstateChapterInfo.ts';
import { AssemblyEstateItem } from './AssemblyEstateItem.ts';
import type { AssemblyPanel } from './AssemblyPanel.ts';
import { AssemblySuiteContentGroupItem } from './AssemblySuiteContentGroupItem.ts';
import { AssemblySuiteContentItem } from './AssemblySuiteContentItem.ts';

const CHAPTER = 10; // tasks
let scene: Awaited<ReturnType<typeof openScene>>;
/** claims that the server got */
let asked: CMD[];

beforeEach(async () => {
  scene = await openScene(PopupId.ESTATE_ASSEMBLY, 'estate/estate_view_01');
  const { game, world } = scene;
  const { account, estateManager, line } = game;
  account.wallet[PropertyType.Crystal] = 5000;
  await world.until(() => estateManager.dataReadyFlag.isDone);
  // The list of unlocked tasks is read again on each pass, so one build has to be finished before
  // the next begins.
  for (let i = 0; i < CHAPTER; i++) await build(game, estateManager.tasks.unlockedTasks[0]!);
  asked = [];
  line.fate = (frame, way) => {
    const { Cmd } = frame.Head!;
    if (way === 'up' && [CMD.CMD_GET_NEW_CHAPTER_REWARD_REQ, CMD.CMD_GET_SKIN_COLLECTION_REWARD_REQ].includes(Cmd))
      asked.push(Cmd);
    return 'pass';
  };
});

/**
 * Gives undefined once the popup is gone, though the cast hides it; the first test relies on this
 * to see it closed.
 */
const panel = () => scene.game.popupManager!.getExistsPopup(PopupId.ESTATE_ASSEMBLY)?.popup as AssemblyPanel;
async function open() {
  await scene.world.finish(scene.game.popupManager!.open(PopupId.ESTATE_ASSEMBLY));
  await scene.world.pass(2);
}
/**
 * Goes by the node's place on the screen, so the node has to be in view.
 */
const tap = ({ node }: Component) => scene.world.tap(Camera.of(node)!.toScreen(node.worldPosition));
/**
 * A child of the box is a wrapper made by Rows, and the row is its first child.
 */
const rows = () => panel().boxEstate.children.map(({ children }) => children[0]!.name.replace('assembly_estate_', ''));
/** client and server agree on wallet and gifts */
const isEqual = () => {
  const { account, dataManager } = scene.game;
  const { property } = dataManager;
  expect([property.diamond, property.gold]).toEqual(
    [PropertyType.Diamond, PropertyType.Gold].map((type) => account.wallet[type]),
  );
  // The order and number of gifts count too, so a gift added twice on the client fails here.
  expect(dataManager.getBoardDataByID(0)!.cacheThings).toEqual(account.boards[0]!.gifts);
};

test('a chapter that is complete pays once, and what follows in the list leads to its place', async () => {
  const { game, world } = scene;
  await open();
  expect(rows()).toEqual(['chapter_info', 'chapter_info', 'item', 'chapter_info']);
  const [first] = panel().boxEstate.findComponents(AssemblyEstateChapterInfo);
  expect([first!.pgLabel.text, first!.redDot.active, panel().spRedDotEstate.node.active]).toEqual(['100%', true, true]);

  game.server.refuseNext(CMD.CMD_GET_NEW_CHAPTER_REWARD_REQ, errcode.ERR_UPDATE_FAILED);
  await tap(first!.btnBox);
  await world.pass(1);
  expect([rows().length, game.account.claimedChapters]).toEqual([4, {}]);
  isEqual();

  // With the line held, the second tap falls while the first claim still waits for its reply, and
  // isClaiming turns it away.
  game.line.hold();
  for (let taps = 2; taps > 0; taps--) await tap(first!.btnBox);
  game.line.release();
  await world.until(() => game.effectLayer!.inPlayingRewardAni);
  await world.pass(2);
  await world.tap({ x: 405, y: 300 });
  await world.pass(3);
  // The claimed chapter has left the list, so the item moved from place 2 to 1. Two claims were
  // sent: the refused one and one for the double tap.
  expect([rows()[1], asked.length, game.account.claimedChapters]).toEqual(['item', 2, { 1: [1] }]);
  expect(game.account.boards[0]!.gifts).toHaveLength(2);
  isEqual();

  const item = panel().boxEstate.findComponent(AssemblyEstateItem)!;
  const gone: string[] = [];
  game.eventMgr.on(EVT.ESTATE_GOTO_UNIT, (unit) => gone.push(unit));
  await tap(item.btnGo);
  await world.until(() => game.dataManager.curView === E_curView.Estate);
  await world.pass(3);
  expect([gone, panel()]).toEqual([['bridge'], undefined]);
});

test('a chapter whose reward was lost with the line brings its gifts once, also when the store asked for all gifts', async () => {
  const { game, world } = scene;
  await open();
  const { fate } = game.line;
  // Cuts the line at the first reply to a claim and puts the former fate back before it does, so a
  // later reply gets through.
  game.line.fate = (frame, way) => {
    if (frame.Head!.Cmd !== CMD.CMD_GET_NEW_CHAPTER_REWARD_RSP) return fate(frame, way);
    game.line.fate = fate;
    return 'cut';
  };
  const [first] = panel().boxEstate.findComponents(AssemblyEstateChapterInfo);
  await tap(first!.btnBox);
  await world.pass(1);
  // The same two gifts can now reach the client by the claim and by this request; they must not
  // become four.
  game.storeModule.sendGetCachedThing();
  await world.pass(6);
  expect(game.account.boards[0]!.gifts).toHaveLength(2);
  isEqual();
});

test('complete sets of skins pay by themselves, though replies are lost, and few pictures load at a time', async () => {
  const { game, world } = scene;
  const { account, estateManager, line } = game;
  for (const id of ['arch', 'tea']) {
    for (const skin of estateManager.getUnitStateById(id)!.skins) skin.curLevel = 1;
    account.estate.UnitStates.find(({ UnitId }) => UnitId === id)!.states = [1, 2, 3].map((SkinId) => ({
      SkinId,
      CurLevel: 1,
    }));
  }
  const { fate } = line;
  let lost = 1;
  // The counter comes last in the condition, so it goes down for matching replies alone: the first
  // finds 1 and is dropped, the next finds 0 and passes.
  line.fate = (frame, way) =>
    way === 'down' && frame.Head!.Cmd === CMD.CMD_GET_SKIN_COLLECTION_REWARD_RSP && lost-- > 0
      ? 'drop'
      : fate(frame, way);
  estateManager.viewStatus = ESTATE_VIEW_STATUS.DECORATE;
  await open();
  const cells = panel().boxSuite.findComponents(AssemblySuiteContentItem);
  const seen = cells.filter(({ isShown }) => isShown);
  expect([seen.length, seen.every(({ icon }) => icon), cells.length]).toEqual([9, true, 15]);
  // Pictures held by cells in view are not in the cache, so the nine shown above do not count
  // towards the ten.
  expect(cells[0]!.icons!.cachedSpriteFrames.size + cells[0]!.icons!.running).toBeLessThanOrEqual(10);

  for (const paid of [['arch'], ['arch', 'tea']]) {
    await world.until(() => game.effectLayer!.inPlayingRewardAni);
    expect(account.claimedUnits).toEqual(paid);
    await world.pass(2);
    await world.tap({ x: 405, y: 300 });
    await world.pass(2);
  }
  const sets = panel().boxSuite.findComponents(AssemblySuiteContentGroupItem);
  expect(sets.map(({ completeNode }) => completeNode.active)).toEqual([true, true, false, false, false]);
  // One claim for each of the two sets, and one more for the reply that was dropped.
  expect(asked).toHaveLength(3);
  isEqual();
});

test('the way to the next stage leads to the estate first', async () => {
  const { game } = scene;
  await open();
  const views: E_curView[] = [];
  // Notes the view at the moment of the event, which proves the order: the estate has to be open
  // before the event is sent.
  game.eventMgr.on(EVT.ESTATE_FOCUS_TO_GOTO_STAGE_BUTTON, () => views.push(game.dataManager.curView));
  // The button lies in the empty node, which the prefab makes inactive, so the click is emitted
  // instead of tapped.
  panel().btnGo.node.emit('click');
  await scene.world.until(() => views.length);
  expect(views).toEqual([E_curView.Estate]);
});
