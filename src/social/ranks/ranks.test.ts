/*
 * Plays the rankings through in a started game against the project's own GameServer. Before each
 * test a new server and scene are made, with the answer for all players taken from a variable and
 * the server's clock from another. The tests change these, or the delay of the line, and then let
 * the world's time run with pass, until or finish before they look at the result.
 */
import { beforeEach, expect, test } from 'vitest';
import { opensAt } from '../../../server/content/opensAt.ts';
import { ScenarioPopCtrl } from '../../../server/content/store/ScenarioPopCtrl.ts';
import { DAY } from '../../../server/days.ts';
import { GameServer } from '../../../server/GameServer.ts';
import { passTutorial } from '../../../server/guides/guides.ts';
import { openSceneOf } from '../../app/testing/openScene.ts';
import { startGame } from '../../app/testing/startGame.ts';
import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { platform } from '../../engine/platform.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { DialogType, SCENARIO } from '../../net/schema/configEnums.ts';
import { CNRegion, PropertyType } from '../../net/schema/enums.ts';
import type { GetGlobalRankRsp } from '../../net/schema/gen/gamesrv.ts';
import type { RankAreaChangePop } from './RankAreaChangePop.ts';
import type { RankMyCardPop } from './RankMyCardPop.ts';
import type { RankPop } from './RankPop.ts';
import { RankPopItem } from './RankPopItem.ts';
import type { RankParam } from './rankTabs.ts';

const { RANK_POP, RANK_MY_CARD, RANK_AREA_CHANGE, RANK_REWARD } = PopupId;
/**
 * The rank is mostly left at 0, because the client is expected to number the list itself.
 */
const entry = (star: number, name = '', rank = 0) => ({ rank, star, name, avatar: '', avatarframe: 1 });
/**
 * What a player has told about himself outside the game; without it the popup keeps to the
 * friends.
 */
const someone = { userInfo: { nickName: '小满', avatarUrl: '', gender: 2 } } as RankParam['user'];

/** what the server answers when it is asked for all players */
let players: Partial<GetGlobalRankRsp>;
/** milliseconds by which the server's clock is ahead of the device's */
let ahead: number;
let scene: Awaited<ReturnType<typeof openSceneOf>>;
beforeEach(async () => {
  // At first the answer holds only the stars needed, with no ranking in it.
  players = { UnlockStar: opensAt.ranking };
  ahead = 0;
  // Reads the variable when the request comes, so a test can replace the answer while the server
  // is running. The clock below works the same way with ahead.
  const rules = { [CMD.CMD_GET_GLOBAL_RANK_REQ]: () => players };
  const server = new GameServer({ now: () => platform.now() + ahead, rules });
  passTutorial(server.accounts.ofPlayer('somebody')).wallet[PropertyType.Star] = opensAt.ranking;
  scene = await openSceneOf(await startGame({ server }), RANK_POP, RANK_MY_CARD, RANK_AREA_CHANGE, RANK_REWARD);
  await scene.world.pass(1);
});
const isOpen = (id: PopupId) => scene.game.popupManager!.isPopupExists(id);
async function open(param: RankParam): Promise<RankPop> {
  scene.game.popupManager!.open(RANK_POP, { data: { param } });
  return scene.popup(RANK_POP);
}

test('the rankings open with the stars for them, and then by themselves once a day', async () => {
  const { game, world } = scene;
  const { rankModule, eventMgr, popupManager } = game;
  const offered = () => popupManager!.canPop(DialogType.DG_Rank);
  // Before a ranking has come, the player's own place reads 10001.
  expect([rankModule.isOpen, offered(), rankModule.myGlobalRankNum]).toEqual([false, false, 10_001]);
  // Sent out of order and with a tie on purpose. The list has to come out by falling stars, with A
  // before B as they were sent, and numbered from 1.
  players = { GlobalRank: [entry(10), entry(30, 'A'), entry(30, 'B'), entry(20)], MyselfRank: entry(10, 'me', 9) };
  let told: unknown;
  eventMgr.on(EVT.GLOBAL_RANK_DATA_UPDATED, ([best]) => {
    told = best.map(({ rank, star, name }) => [rank, star, name]);
  });
  // Growing to the number of stars needed makes the module ask; isOpen turns true only after the
  // answer, hence the wait.
  eventMgr.emit(EVT.ESTATE_STAR_GROW_COMPLETE, { from: 1, to: opensAt.ranking });
  await world.until(() => rankModule.isOpen);
  // offered is called twice in a row: the first call says true, the second false, as the rankings
  // open by themselves only once a day.
  expect([told, offered(), offered()]).toEqual([
    [
      [1, 30, 'A'],
      [2, 30, 'B'],
      [3, 20, ''],
      [4, 10, ''],
    ],
    true,
    false,
  ]);
  // Place 9 counts as a rise until updateLastGlobalRank takes it over as the last known place.
  expect(rankModule.isGlobalRankRaised).toBe(true);
  rankModule.updateLastGlobalRank();
  expect([rankModule.isGlobalRankRaised, rankModule.myLastGlobalRankNum]).toEqual([false, 9]);
});

test.each([
  ['a little later', 500, true],
  ['too late', 4000, false],
])('after a login whose turn it is they open by themselves, unless they come %s', async (_, delay, isSeen) => {
  players = { UnlockStar: opensAt.ranking, GlobalRank: [entry(50)] };
  const game = await startGame({ server: scene.game.server });
  // Sets the kept round to the position of the rankings among the popups for a login, so that it
  // is their turn this time.
  game.storeManager.setItem(
    `scenario_round_${SCENARIO.LOGIN}`,
    ScenarioPopCtrl.findIndex(({ Priority }) => Priority![0] === DialogType.DG_Rank),
  );
  // The line is slowed only from the request for the ranking on, so the messages of the login
  // before it still come without this delay.
  game.line.fate = ({ Head }) => {
    if (Head!.Cmd === CMD.CMD_GET_GLOBAL_RANK_REQ) game.line.delay = () => delay;
    return 'pass';
  };
  scene = await openSceneOf(game, RANK_POP);
  // Waits beyond the longer delay of 4000 too, so a popup that is not there now was given up and
  // is not merely late.
  await scene.world.pass(6);
  expect(isOpen(RANK_POP)).toBe(isSeen);
});

test('a ranking shows its best on the podium, rows only where they are seen, and the player wherever he is', async () => {
  // Counts the rows that can be seen; a row that is hidden, itself or through a parent, is left
  // out.
  const rows = ({ svGlobalRank }: RankPop) =>
    svGlobalRank.node.findComponents(RankPopItem).filter(({ node }) => node.activeInTree).length;
  // 100 players with 200 down to 101 stars, each named by his index, and the player himself one
  // place behind the last rank that is told.
  players = {
    GlobalRank: Array.from({ length: 100 }, (_, i) => entry(200 - i, `${i}`)),
    MyselfRank: entry(1, 'me', 1001),
  };
  const popup = await open({ user: someone });
  const { lbNick1st, loaderAvatar3rd, globalSelfRankRow: own, svGlobalRank } = popup;
  expect([lbNick1st.text, own.outOfRankNode!.active, own.lbRankNum.node.active]).toEqual(['0', true, false]);
  expect(rows(popup)).toBeLessThan(12);
  svGlobalRank.scrollToShare({ y: 0 });
  // Scrolling must not add rows: those there are get bound to other places.
  expect(rows(popup)).toBeLessThan(12);

  // Two players leave the third place of the podium empty, and 1000 is the last rank shown as a
  // number, so both switches are tried at their edge while the popup stays open.
  players = { GlobalRank: [entry(9, 'a'), entry(8, 'b')], MyselfRank: entry(7, 'me', 1000) };
  await scene.world.finish(scene.game.rankModule.loadGlobalRank());
  expect([rows(popup), loaderAvatar3rd.node.active, own.outOfRankNode!.active]).toEqual([2, false, false]);
  // Opening with the user's details has also given the account his name.
  expect(scene.game.account.profile.name).toBe('小满');
});

test('the first region counts at once, the next one from the next week on, whose reward comes by mail', async () => {
  const { tap, world, game } = scene;
  const popup = await open({ tab: 'area', user: someone });
  const own = () => [popup.areaSelfRankRow.lbName.text, popup.areaSelfRankRow.lbRankNum.text];
  // Without a region the own row shows the word for unknown and a dash.
  expect(own()).toEqual(['未知', '-']);
  await tap(popup.btnAreaChange.node);
  const card = await scene.popup<RankMyCardPop>(RANK_MY_CARD);
  // Goes the whole way from the card to a confirmed region, and returns once the choice is closed.
  const choose = async (region: string) => {
    await tap(card.changeAreaButton.node);
    const choice = await scene.popup<RankAreaChangePop>(RANK_AREA_CHANGE);
    // The buttons have no names to go by, so the region is found by its position: 北京 is the first
    // child, 天津 the second, 河北 the third.
    await tap(choice.contentScrollView.content.children[['北京', '天津', '河北'].indexOf(region)]!);
    await tap(choice.confirmBtn.node);
    // On a slowed line the choice is closed by hand while the answer is still under way.
    if (game.line.delay()) choice.close();
    await world.until(() => !isOpen(RANK_AREA_CHANGE));
    await world.pass(0.4); // or the next tap would count as the second of two
  };
  await choose('北京');
  expect([card.myAreaName.text, card.scoreNode.active, card.areaTip.node.active]).toEqual(['北京星队', true, false]);
  // A second choice leaves the current region as it is and is only announced for the next period.
  await choose('河北');
  expect([card.myAreaName.text, card.areaTip.text]).toEqual(['北京星队', '下一期生效:河北']);
  game.line.delay = () => 1500;
  await choose('天津'); // and closes the choice before the answer comes
  // Long enough for the answer that was delayed by 1500; the choice has to arrive although its
  // popup is gone.
  await world.pass(8);
  expect([card.myAreaName.text, card.areaTip.text]).toEqual(['北京星队', '下一期生效:天津']);
  game.line.delay = () => 0;
  // Chosen again so that 河北 replaces 天津: the last choice before the change of period is the one
  // that counts.
  await choose('河北');
  await world.finish(card.close());
  expect(own()[0]).toBe('北京');

  game.account.region.stars = 900;
  // Moves only the server's clock, by a week, so the next request falls into a new period.
  ahead = 7 * DAY;
  await world.finish(game.rankModule.loadAreaRank());
  expect(own()[0]).toBe('河北');
  // The stars start again from 0 in the new region, while the reward for the first place, 60
  // diamonds, lies in the mail.
  expect(game.account.region).toMatchObject({ current: CNRegion.HE_BEI, stars: 0 });
  expect(game.account.mails[0]).toMatchObject({
    title: 'region_rank.1',
    props: [{ ID: PropertyType.Diamond, Num: 60 }],
  });
});

test('a player who tells nobody his name sees only friends, and an answer that comes late changes nothing', async () => {
  const { world, game } = scene;
  // The regions are asked for, but without the user's details the popup goes to the friends
  // instead.
  const popup = await open({ tab: 'area' });
  expect([popup.tgFriend.isOn, popup.boxFriend.active, popup.boxArea.active]).toEqual([true, true, false]);
  await world.finish(popup.close());

  players = { GlobalRank: [entry(9)] };
  game.line.delay = () => 500;
  const again = await open({ tab: 'area', user: someone });
  // Switches while the answer for the regions is still on its way. When it comes, it must not
  // bring that box back or leave the wheel turning.
  again.tgGlobal.isOn = true;
  await world.pass(5);
  expect([again.boxArea.active, again.boxGlobal.active, again.juhua.active]).toEqual([false, true, false]);
  // The tab chosen last is kept for each player under his own id.
  expect(world.storage.get(`last_rank_tab_${game.account.uid}`)).toBe('global');
});
