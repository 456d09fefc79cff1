/*
 * Plays the fair from entering its board to its end, against a test server whose account, clock
 * and line the tests can bend. Before each test a new game is opened and kept in shared variables,
 * which the helpers read at the moment they are called. Tests move between views by event, let
 * time pass for the change to finish, and then compare what the client's module holds with what is
 * shown. Where the end of the fair matters, they move it on the server and reload the summary so
 * that the client learns of it.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { BoardPlayer } from '../../app/testing/BoardPlayer.ts';
import { openFair } from '../../app/testing/openFair.ts';
import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import { errcode } from '../../net/schema/errcode.ts';
import { ActBoardAnnouncePop } from './ActBoardAnnouncePop.ts';
import { ActBoardEntrance } from './ActBoardEntrance.ts';
import { ActBoardMergeLayer } from './ActBoardMergeLayer.ts';
import { ActBoardScorePanel } from './ActBoardScorePanel.ts';
import { ActBoardScorePop } from './ActBoardScorePop.ts';

const { MAIN, MEMORIAL } = BOARD_ID;
/**
 * Each one used brings 10 points: the tests below find a score of 10 after one and 30 after three.
 */
const MEDAL = 912;
/** the clock of a test begins on the first morning of the fair */
const FREE = 22;

let opened: Awaited<ReturnType<typeof openFair>>;
let fair: BoardPlayer;
beforeEach(() => open());
/**
 * Replaces the game and its player together. A test that needs an earlier score calls this again
 * and drops the game that beforeEach has opened.
 */
async function open(earlier?: { score?: number }) {
  opened = await openFair(earlier);
  fair = opened.fair;
}

/**
 * A function and not a constant, because opened is replaced before each test and a stored module
 * would belong to the previous game.
 */
const module = () => opened.game.moduleManager.actBoardModule;
const board = (id = MEMORIAL) => opened.game.dataManager.getBoardDataByID(id)!;
const panel = () => opened.scene.findComponent(ActBoardScorePanel)!;
const curView = () => [opened.game.dataManager.curView, opened.game.dataManager.curBoardViewID];

/**
 * The event only starts the change of view. The four seconds let it finish, so callers can check
 * the new view straight away.
 */
async function go(to: E_curView | [E_curView, BOARD_ID]) {
  const { game, world } = opened;
  game.eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, to);
  await world.pass(4);
}
const enter = () => go([E_curView.Merge, MEMORIAL]);
/** Puts medals where they can be used, and uses them. */
async function score(medals: number) {
  // The medals fill neighbouring cells from FREE on, so three of them lie on 22, 23 and 24.
  await fair.arrange({ ...Object.fromEntries(Array.from({ length: medals }, (_, i) => [FREE + i, MEDAL])) });
  for (let i = 0; i < medals; i++) {
    // A medal still in its cell after the first tap gets a second one; an emptied cell is left
    // alone.
    await fair.tap(FREE + i);
    if (fair.thing(FREE + i)) await fair.tap(FREE + i);
  }
  await opened.world.pass(1);
}

test('the fair is played without power, and medals climb its ladder, whose levels are claimed one by one', async () => {
  const { game, tap } = opened;
  await enter();
  expect([...curView(), board().thingsOnBoard.length, module().status]).toEqual(['merge', MEMORIAL, 45, 'online']);
  // Read before the taps, since the check is that the new thing, the 46th, costs no power.
  const { power } = game.dataManager.property;
  await fair.tap(30);
  await fair.tap(30);
  expect([board().thingsOnBoard.length, game.dataManager.property.power]).toEqual([46, power]);

  await score(3);
  // The score of 30 is well past the first level's 10, yet the level waits for its claim. After
  // that claim the next level asks for 30, which is reached as well, so the button stays.
  expect([module().curScore, module().maxScore, panel().get.node.active]).toEqual([30, 10, true]);
  await tap(panel().get.node);
  await opened.takeRewards();
  expect([module().curLevel, module().maxScore, board().cacheThings]).toEqual([2, 30, [2012, 2012]]);
  expect([game.dataManager.property.power, panel().get.node.active]).toEqual([power + 15, true]);
});

test('a claim whose answer is lost brings its reward over the next line, and a refused one shows what the server knows', async () => {
  const { game, line, world, tap } = { ...opened, line: opened.game.line };
  await enter();
  await score(1);
  let lost = 0;
  // Cuts the first answer to a claim and passes the rest. The command is compared first, so other
  // messages do not raise the counter.
  line.fate = ({ Head }) => (Head!.Cmd === CMD.CMD_GET_ACT_BOARD_SCORE_REWARD_RSP && lost++ === 0 ? 'cut' : 'pass');
  const { power } = game.dataManager.property;
  await tap(panel().get.node);
  await opened.takeRewards();
  // The reward has been added once, 15 power and no more, although its answer was lost. The button
  // is gone because 10 points do not reach the next level's 30.
  expect([module().curLevel, game.dataManager.property.power, panel().get.node.active]).toEqual([2, power + 15, false]);
  game.server.refuseNext(CMD.CMD_GET_ACT_BOARD_SCORE_REWARD_REQ, errcode.ERR_SERVER_INTERNAL_ERROR);
  await world.finish(module().claimScoreReward());
  expect([module().curLevel, module().curScore]).toEqual([2, 10]);
});

test('each board keeps its things while the player is on another', async () => {
  const { game, world } = opened;
  await enter();
  await fair.merge(30, 25);
  // Empty cells count as 0 and keep their place in the list, so the comparison also notices a
  // thing that has moved.
  const kinds = () => board().gridsOnBoard.map(({ thing }) => thing?.id ?? 0);
  const [left, main] = [kinds(), board(MAIN).thingsOnBoard.length];
  // Without a board's id the merge view opens the main board. The fair's board is then empty on
  // the client, and its things must come back on the next entry.
  await go(E_curView.Merge);
  expect([curView(), board().thingsOnBoard, board(MAIN).thingsOnBoard.length]).toEqual([['merge', MAIN], [], main]);
  await enter();
  expect(kinds()).toEqual(left);
  game.eventMgr.emit(EVT.ACT_BOARD_CLEAN); // the board that the player has left is another
  expect(kinds()).toEqual(left);
  await world.pass(12);
  expect(world.errors).toEqual([]);
});

test.each(['open', 'hidden'])('the end of the fair pays what was left and leads out, with the game %s', async (how) => {
  const { game, world } = opened;
  await enter();
  await score(3);
  const { gold, power } = game.dataManager.property;
  // The end is in seconds while the world's clock runs in milliseconds. It is changed on the
  // server, and the client hears of it through the summary loaded next.
  game.account.memorial!.run.end = Math.floor(world.now() / 1000) + 60;
  await world.finish(module().loadSummary());
  await (how === 'hidden' ? fair.leaveFor(3600) : world.pass(60));
  await opened.takeRewards();
  await world.until(() => game.dataManager.curView === E_curView.Estate);
  await world.pass(3);
  expect([curView(), board().thingsOnBoard, module().status]).toEqual([['estate', MAIN], [], 'offline']);
  expect(game.popupManager!.openedPopupArr).toEqual([]);
  // Gold must match exactly, whereas power has a lower bound, so power gained in some other way
  // during the hidden hour does not fail the test.
  expect(game.dataManager.property.gold).toBe(gold + 40);
  expect(game.dataManager.property.power).toBeGreaterThanOrEqual(power + 15);
});

test('what the fair owes shows soon after a line is back that was away at its end', async () => {
  const { game, world } = opened;
  await enter();
  await score(3);
  game.account.memorial!.run.end = Math.floor(world.now() / 1000) + 5;
  await world.finish(module().loadSummary());
  // Everything is dropped from before the end, 5 seconds away, until 35 seconds after it. The
  // status can then change only once messages pass again.
  game.line.fate = () => 'drop';
  await world.pass(40);
  game.line.fate = () => 'pass';
  await world.until(() => module().status === 'has_reward', 60);
});

test('a player on his way to the fair when it ends arrives and is led out', async () => {
  const { game, world } = opened;
  // Claiming the rank rewards is silenced, so that the test is about the way out alone.
  vi.spyOn(module(), 'tryClaimRankReward').mockResolvedValue();
  game.eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, [E_curView.Merge, MEMORIAL]);
  // Two frames leave the change of view under way, and the fair is then ended on both the client
  // and the server before the player arrives.
  await world.frames(2);
  module().endTime = 0;
  game.account.memorial!.run.end = 0;
  await world.pass(12);
  expect(curView()).toEqual(['estate', MAIN]);
});

test('whoever comes back after the fair finds what he left to claim', async () => {
  // Takes the place of the game from beforeEach, with 10 points already earned, enough for the
  // first level.
  await open({ score: 10 });
  const { game } = opened;
  await go(E_curView.Estate);
  const entrance = opened.scene.findComponent(ActBoardEntrance)!;
  expect([module().status, entrance.node.active, entrance.boxRedDot.active]).toEqual(['has_reward', true, true]);
  const { power } = game.dataManager.property;
  entrance.btnGo.node.emit('click');
  await opened.takeRewards();
  expect([module().status, entrance.node.active]).toEqual(['offline', false]); // the next one needs more stars
  expect(game.dataManager.property.power).toBe(power + 15);
});

test('the fair announces itself three times a day while it is on, and the announcement leads there', async () => {
  const { game, world, tap } = opened;
  const ask = () => game.popupManager!.canPop(PopupId.ACT_BOARD_ANNOUNCE);
  // Asking is what uses up the day's three, as no popup is opened in between. The open below does
  // not ask and so still works after the fourth answer.
  expect([ask(), ask(), ask(), ask()]).toEqual([true, true, true, false]);
  await world.finish(game.popupManager!.open(PopupId.ACT_BOARD_ANNOUNCE));
  await tap(opened.scene.findComponent(ActBoardAnnouncePop)!.goto!.node);
  await world.pass(4);
  expect(curView()).toEqual(['merge', MEMORIAL]);
});

// The rows run from the highest level down: at level 1 the last of the eleven is being done, at
// level 11 the first. The great prize stands apart from them, and its hook shows at level 13.
test.each([
  [1, [...Array(10).fill('todo'), 'doing'], false],
  [11, ['doing', ...Array(10).fill('done')], false],
  [13, Array(11).fill('done'), true],
])('at level %i the ladder shows what is done', async (level, states, isDone) => {
  const { game, world } = opened;
  module().curLevel = level;
  await world.finish(game.popupManager!.open(PopupId.ACT_BOARD_SCORE));
  const pop = opened.scene.findComponent(ActBoardScorePop)!;
  const shown = pop.scroll.container!.children.map(
    (line) => line.children.find(({ name, active }) => active && ['todo', 'doing', 'done'].includes(name))!.name,
  );
  expect([shown, pop.hugeHook.active]).toEqual([states, isDone]);
});

test('the ladder shows all of its great prize, which is another one in the next run', async () => {
  const { game, scene, world } = opened;
  // Read anew at each call, because the rewards are replaced at the end of the first round.
  const prize = () => module().getScoreRewardByLevel(module().maxLevel)!.Reward;
  for (const _run of [1, 2]) {
    await world.finish(game.popupManager!.open(PopupId.ACT_BOARD_SCORE));
    const pop = scene.findComponent(ActBoardScorePop)!;
    const shown = pop.huge.rewards.filter(({ node }) => node.active).map(({ count }) => count!.text);
    expect(shown.slice(-2)).toEqual(
      prize()
        .map(({ Num }) => `${Num}`)
        .slice(-2),
    );
    expect(shown).toHaveLength(prize().length);
    await world.finish(pop.close());
    // The second round has at most two rewards, so a cell left over from the first would make the
    // shown list too long.
    module().scoreRewards = { ...module().scoreRewards, [module().maxLevel]: { Reward: prize().slice(0, 2) } };
  }
});

test('gifts and score share the width above the board', async () => {
  const { game, world } = opened;
  await enter();
  const { cache, scorePanel } = opened.scene.findComponent(ActBoardMergeLayer)!;
  const show = async (id: BOARD_ID, count: number) => {
    game.eventMgr.emit(EVT.GIFT_CHANGED, [id, count]);
    await world.pass(0.5);
    return [cache.active, scorePanel.width];
  };
  // With a gift the score panel gives up 102 of its width, 645 down to 543. An event for the main
  // board must not change what the fair's board shows.
  expect(await show(MEMORIAL, 1)).toEqual([true, 543]);
  expect(await show(MAIN, 0)).toEqual([true, 543]);
  expect(await show(MEMORIAL, 0)).toEqual([false, 645]);
});
