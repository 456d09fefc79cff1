/*
 * Tests the rankings of the fair, in a room and among all players, and the rewards paid for them
 * after the end. Each test starts from a new game; helpers enter the board, earn points and open
 * the ranking, waiting long enough for the server and the popups to follow. Some states are
 * written straight into the server's account, such as a score high enough for the first rank, and
 * the client then learns of them by loading its summary.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { memorialSteps } from '../../../server/content/activities/memorial.ts';
import { openFair } from '../../app/testing/openFair.ts';
import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import type { Component } from '../../engine/Component.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { BOARD_ID, PropertyType, UniPropActType, UniPropType } from '../../net/schema/enums.ts';
import { ActBoardEntrance } from './ActBoardEntrance.ts';
import { ActBoardRankEntry } from './ActBoardRankEntry.ts';
import { ActBoardRankItem } from './ActBoardRankItem.ts';
import type { ActBoardRankPop } from './ActBoardRankPop.ts';
import type { ActBoardResultPop } from './ActBoardResultPop.ts';

const MEDALS = 914; // two of them bring a player into a room
const FREE = 22;

let opened: Awaited<ReturnType<typeof openFair>>;
beforeEach(async () => {
  opened = await openFair();
});
const module = () => opened.game.moduleManager.actBoardModule;
/**
 * Gives undefined while the popup is not there, which lets the waiting loops poll it. The type is
 * the caller's word and is not checked.
 */
const popup = <P>(id: PopupId) => opened.game.popupManager!.getExistsPopup(id)?.popup as unknown as P;
const entry = () => opened.scene.findComponent(ActBoardRankEntry)!;

async function enter() {
  opened.game.eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, [E_curView.Merge, BOARD_ID.MEMORIAL]);
  await opened.world.pass(4);
}
async function score(medals: number) {
  const { fair, world } = opened;
  await fair.arrange(Object.fromEntries(Array.from({ length: medals }, (_, i) => [FREE + i, MEDALS])));
  for (let i = 0; i < medals; i++) {
    await fair.tap(FREE + i);
    // Only a medal that is still in its cell after the first tap is tapped again.
    if (fair.thing(FREE + i)) await fair.tap(FREE + i);
  }
  await world.pass(3);
}
async function openRanks() {
  const { game, tap, world } = opened;
  await tap(entry().node);
  // The popup may exist before its content shows, so the wait is for the content, and the optional
  // access covers the time before there is a popup.
  await world.until(() => popup<ActBoardRankPop>(PopupId.ACT_BOARD_RANK_POP)?.boxContent.active);
  await world.pass(1);
  return game.popupManager!.getExistsPopup(PopupId.ACT_BOARD_RANK_POP)!.popup as ActBoardRankPop;
}
/** the ranks of all rows that are drawn */
const drawn = ({ node }: Component) =>
  node
    .findComponents(ActBoardRankItem)
    .filter(({ node }) => node.activeInTree && node.children[0]!.active)
    .map(({ lbRankNum, spTopRank }) => (spTopRank.node.active ? spTopRank.frame : Number(lbRankNum.text)));

test('the cup shows the rank as soon as the player is in a room, and keeps it fresh', async () => {
  const { world } = opened;
  await enter();
  expect([module().isInRoom, entry().lbMyRank.node.activeInTree]).toEqual([false, false]);
  await score(2);
  expect([module().isInRoom, entry().lbMyRank.text]).toEqual([true, `${module().myRoomRankData!.rank}`]);
  // The comparison is by identity: after 50 seconds the same object is still held, and by 65
  // seconds a new one must have taken its place.
  const first = module().roomRankData;
  await world.pass(50);
  expect(module().roomRankData).toBe(first);
  await world.pass(15);
  expect(module().roomRankData).not.toBe(first);
});

test('the ranking of the room is there also when the word of the room was lost', async () => {
  const { line } = opened.game;
  // Only the word that the room is ready is dropped. The ranking must then come from opening the
  // popup.
  line.fate = ({ Head }) => (Head!.Cmd === CMD.CMD_ACT_BOARD_ROOM_READY_NOTIFY ? 'drop' : 'pass');
  await enter();
  await score(2);
  const { joinTipsNode, svRoomRank } = await openRanks();
  expect([joinTipsNode.active, drawn(svRoomRank).length > 0]).toEqual([false, true]);
});

test('a player without a room reads how to come into one, and sees the best of all players', async () => {
  const { account, socialManager } = opened.game;
  const user = { userInfo: { nickName: '小满', avatarUrl: '', gender: 2 } };
  // Stands in for the player's consent to share a profile. The name given here must turn up in the
  // server's account once the ranking is open.
  vi.spyOn(socialManager, 'checkAndAuthUserInfoAsync').mockResolvedValue([true, user]);
  await enter();
  const popup = await openRanks();
  const { joinTipsNode, lbJoinTip, svRoomRank, tabView } = popup;
  expect([joinTipsNode.active, svRoomRank.node.active]).toEqual([true, false]);
  expect(lbJoinTip.text).toBe('需要获得60点积分加入小组排行');
  expect(account.profile.name).toBe('小满');
  // Tab 1 is the ranking of all players, which needs no room, so the hint about joining goes away.
  tabView.curTabID = 1;
  expect(joinTipsNode.active).toBe(false);
  expect(drawn(popup.svGlobalRank).slice(0, 5)).toEqual(['rank/1', 'rank/2', 'rank/3', 4, 5]);
  // Set on the client alone: the points for a room are there but the room is not, so the hint
  // changes from the points needed to a request to wait.
  module().curScore = 60;
  tabView.curTabID = 0;
  expect(lbJoinTip.text).toBe('小组正在组建中，请稍后');
});

test('a long ranking has rows only where it is seen, and shows each rank in its place', async () => {
  await enter();
  const popup = await openRanks();
  popup.tabView.curTabID = 1;
  const list = popup.svGlobalRank;
  // The jumps go both up and down, so rows are checked after moving in either direction. A share
  // of 1 is the top of the list, which is why rank 1 is expected after the loop.
  for (const share of [0.5, 0, 0.7, 1]) {
    list.scrollToShare({ y: share });
    // The first three ranks are drawn as pictures and come back as frame names. They are left out
    // here, so that the rest can be checked as a run of numbers such as 4, 5, 6.
    const ranks = drawn(list).filter((rank) => typeof rank === 'number');
    const [first] = ranks;
    expect(ranks).toEqual(ranks.map((_, i) => first! + i));
    expect(drawn(list).length).toBeLessThan(11);
  }
  expect(drawn(list)[0]).toBe('rank/1');
  // Counted before the data shrinks to two players. Afterwards there must be fewer row components,
  // not just fewer visible ones.
  const rows = list.node.findComponents(ActBoardRankItem).length;
  module().globalRankData = module().globalRankData.slice(0, 2);
  opened.game.eventMgr.emit(EVT.ACT_BOARD_RANK_DATA_UPDATED);
  expect([drawn(list), list.node.findComponents(ActBoardRankItem).length < rows]).toEqual([['rank/1', 'rank/2'], true]);
});

test('the best of all takes the rewards of both ranks after the end, or leaves them for later', async () => {
  const { game, scene, takeRewards, tap, world } = opened;
  const result = () => popup<ActBoardResultPop>(PopupId.ACT_BOARD_RESULT_POP);
  // Waits for the claim button to accept input, as the popup can be there earlier than that.
  const opens = () => world.until(() => result()?.btnClaim.interactable);
  await enter();
  await score(1);
  game.account.goods[UniPropType.UniPropTypeAct]![UniPropActType.UniPropActTypeBoard1Score] = 9000;
  // Marks each step of the ladder as claimed, so the rewards of the two ranks are what remains to
  // be paid.
  game.account.memorial!.claimed = memorialSteps.map((_, i) => i);
  game.account.memorial!.run.end = Math.floor(world.now() / 1000) + 5;
  await world.finish(module().loadSummary());
  const { diamond } = game.dataManager.property;
  await opens();
  expect([result().lbTitle.text, result().viewStack.currentViewStack, result().rankLabel2.text]).toEqual([
    '小组排名',
    'top3',
    '1',
  ]);
  // Closing without a claim must pay nothing: the diamonds stay as they were, and the red dot at
  // the entrance keeps the way back open.
  await tap(result().closeBtn!.node);
  await world.until(() => game.dataManager.curView === E_curView.Estate);
  await world.pass(3);
  const entrance = scene.findComponent(ActBoardEntrance)!;
  expect([entrance.boxRedDot.active, game.dataManager.property.diamond]).toEqual([true, diamond]);

  entrance.btnGo.node.emit('click');
  await opens();
  result().btnClaim.node.emit('click');
  await takeRewards();
  // After the room's reward the popup comes again for the global rank, so its title is checked
  // only once the button is ready anew.
  await opens();
  expect(result().lbTitle.text).toBe('全服排名');
  result().btnClaim.node.emit('click');
  await takeRewards();
  await world.pass(3);
  // Both rewards together are 240, and the client's count must agree with the server's wallet.
  expect([game.dataManager.property.diamond, game.account.wallet[PropertyType.Diamond]]).toEqual([
    diamond + 240,
    diamond + 240,
  ]);
  expect([module().status === 'has_reward', world.errors]).toEqual([false, []]);
});

test('the rewards of the ranks wait until the finger is off the screen', async () => {
  const { game, world } = opened;
  await enter();
  await score(1);
  // The player goes to the main board first, so the fair ends while he is elsewhere.
  game.eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, [E_curView.Merge, BOARD_ID.MAIN]);
  await world.pass(4);
  game.account.goods[UniPropType.UniPropTypeAct]![UniPropActType.UniPropActTypeBoard1Score] = 9000;
  game.account.memorial!.run.end = Math.floor(world.now() / 1000) + 3;
  await world.finish(module().loadSummary());
  const at = { x: 405, y: 800 };
  // The touch is held past the end of the fair. The status already tells of a reward, but the
  // popup must not appear until the touch ends.
  world.touch.take('start', at);
  await world.pass(10);
  expect([module().status, popup(PopupId.ACT_BOARD_RESULT_POP)]).toEqual(['has_reward', undefined]);
  world.touch.take('end', at);
  await world.until(() => popup(PopupId.ACT_BOARD_RESULT_POP));
});
