/*
 * Tests what the game does among friends by starting a game against a simulated runtime. The page
 * stands for the world outside: it hands in links, answers questions, and holds the messages
 * shared and the buttons laid on the screen. The game's state is read directly, and the server's
 * records show what was reported. Time moves through the world object, so waits of minutes are
 * stepped through by pass, until and finish.
 */
import { expect, test, vi } from 'vitest';
import { opensAt } from '../../../server/content/opensAt.ts';
import { Starawardv2 } from '../../../server/content/orders/Starawardv2.ts';
import { GameServer } from '../../../server/GameServer.ts';
import { passTutorial } from '../../../server/guides/guides.ts';
import { Refusal } from '../../../server/Refusal.ts';
import { openSceneOf } from '../../app/testing/openScene.ts';
import { startGame } from '../../app/testing/startGame.ts';
import { PopupId } from '../../core/PopupId.ts';
import { simulatedHost } from '../../devtools/outside/simulatedHost.ts';
import { openPage } from '../../devtools/testing/openPage.ts';
import type { MiniGameHost } from '../../engine/MiniGameHost.ts';
import { platform } from '../../engine/platform.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { DialogType } from '../../net/schema/configEnums.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import { errcode } from '../../net/schema/errcode.ts';
import { PopupBroker } from '../../ui/popups/PopupBroker.ts';
import type { AuthRequestPop } from './AuthRequestPop.ts';

/**
 * The id of the last reward; claiming it after 1 to 3 leaves none to earn.
 */
const REWARDS = 4;

type Page = ReturnType<typeof openPage>;
/**
 * The host's player has the same id that start gives the game, which is what makes a link by 'ann'
 * the player's own.
 */
const hostOf = (page: Page) => simulatedHost(() => 'ann', page);

/**
 * The default host is built from the page passed in, so a test can replace the server, the host,
 * or both.
 */
async function start(page: Page, server?: GameServer, host: MiniGameHost = hostOf(page)) {
  const game = await startGame({ openid: 'ann', host, server });
  const received: unknown[][] = [];
  // Stands in for the real opening of a box: it notes the call and reports done after a second.
  // Without that report the link's action would never end, and at launch the login's popups would
  // stay held.
  vi.spyOn(game.moduleManager.blindBoxModule, 'onReceiveBlindBox').mockImplementation(async (uid, time, done) => {
    received.push([uid, time]);
    game.world.after(1000, done);
  });
  // Reads the server's event log anew at each call and reduces a share to its step, scene and the
  // friend concerned.
  const shares = () =>
    game.server.records
      .filter(({ protocol }) => protocol === 't_user_shareaction')
      .map(({ share_step_type, scene_id, opp_openid }) => [share_step_type, scene_id, opp_openid]);
  return { game, world: game.world, received, shares };
}
async function showScene(game: Awaited<ReturnType<typeof start>>['game'], ...used: string[]) {
  const scene = await openSceneOf(game, ...used);
  const toasts: string[] = [];
  // Toasts are collected in a list instead of being shown, so a test can compare their texts and
  // order.
  game.gm.lightTips!.show = (text) => toasts.push(text);
  return { ...scene, toasts };
}

test('a share brings its kind to friends once a second, and the event log hears of it', async () => {
  const page = openPage();
  const { game, world, shares } = await start(page);
  const { uid } = game.account;
  // The second share comes within the one-second lock and must be dropped. If it got through, pop
  // would return the rank message and the other would stay behind in page.shared. The 1.1 seconds
  // then outlast the lock for the next call.
  const share = async (kind: string, activity?: string, item?: number) => {
    game.socialManager.shareAppMessage(kind, activity, item);
    game.socialManager.shareAppMessage('rank');
    await world.pass(1.1);
    return page.shared.pop();
  };
  const invite = 'intent=invite&source=';
  expect(await share('invite_pop')).toEqual([
    '一起来玩',
    expect.stringMatching(`^${invite}act_invite&scene_id=3&inviter=ann&_t=\\d{13}$`),
  ]);
  expect((await share('rank'))![1]).toContain(`${invite}rank_pop&scene_id=5`);
  expect(await share('jigsaw', '1003177', 4)).toEqual([
    '求助碎片',
    expect.stringMatching(/scene_id=9&request_from_openid=ann&request_id=\d+&request_item_id=4&act_id=1003177&_t/),
  ]);
  expect((await share('blind_box'))![1]).toMatch(RegExp(`scene_id=15&inviter=ann&uid=${uid}&request_id=\\d{10}&`));
  // Nothing is left over, and the four dropped shares were not reported either: one record for
  // each kind, with step 1 and no friend named.
  expect([page.shared, shares()]).toEqual([[], [2002, 2005, 2004, 2006].map((scene) => [1, scene, ''])]);
});

/**
 * Values of a query are strings, so the time arrives as text and reaches the blind box module as
 * the number 1767585600.
 */
const link = { intent: 'blind_box', inviter: 'ben', uid: '400', request_id: '1767585600' };

test("a friend's link opens his boxes before the login's own popups, and later ones at once", async () => {
  const page = openPage(link);
  // The server takes its time from the platform, so both sides follow the same simulated clock.
  const server = new GameServer({ now: () => platform.now() });
  // Fifty stars are enough for the blind boxes here; further down openStar is raised to 51, just
  // out of reach.
  passTutorial(server.accounts.ofPlayer('ann')).wallet[PropertyType.Star] = 50;
  const { game, world, received, shares } = await start(page, server);
  const { toasts } = await showScene(game);
  await world.until(() => received.length);
  // The same query comes again by the link and by hiding and showing the game. It equals
  // lastQuery, so there is still one opening and one report.
  page.follow(link);
  world.show(false);
  world.show(true);
  await world.pass(2);
  expect([received, shares()]).toEqual([[['400', 1767585600]], [[3, 2006, 'ben']]]);

  // A different _t makes the link new. The action then runs with no wait before the module is
  // called, so the second opening is there without any time passing.
  page.follow({ ...link, _t: '2' });
  expect(received).toHaveLength(2);
  // 51 is more than the player's 50 stars, so the next link brings a toast instead of a box.
  Object.assign(game.moduleManager.blindBoxModule, { openStar: 51 });
  page.follow({ ...link, _t: '3' });
  // No jigsaw activity with this act_id is open, so the well-formed link ends in the message that
  // the request has expired.
  page.follow({ intent: 'jigsaw', request_from_openid: 'ben', request_id: '1', request_item_id: '4', act_id: '1003' });
  expect([received.length, toasts]).toEqual([2, ['盲盒功能未开启', '拼图活动已下线，该求助信息已失效']]);
});

// Each row spoils one thing in an otherwise usable link. '../400' has characters outside the
// allowed set, '1e9' is a number to JavaScript but not all digits, and piece 11 is one beyond the
// last.
test.each([
  ["the player's own link", { ...link, inviter: 'ann' }],
  ['an owner that is none', { ...link, uid: '../400' }],
  ['a time that is none', { ...link, request_id: '1e9' }],
  ['no inviter', { intent: 'blind_box', uid: '400', request_id: '1' }],
  [
    'a piece that there is not',
    { intent: 'jigsaw', request_from_openid: 'ben', request_id: '1', request_item_id: '11' },
  ],
  ['an unknown intent', { ...link, intent: 'constructor' }],
])('%s does nothing', async (_, query) => {
  // The page opens without a link, so the query arrives on a running game and would act at once if
  // it were accepted.
  const page = openPage();
  const { game, received, shares } = await start(page);
  const { toasts, world } = await showScene(game);
  page.follow(query);
  await world.pass(1);
  // The empty shares matter too: a link is turned down before its opening is reported.
  expect([received, toasts, shares()]).toEqual([[], [], []]);
});

test('without promotions the login goes on after two minutes, and the link opens nothing', async () => {
  const page = openPage(link);
  // The server refuses to tell the promotions, so the event the link waits for doesn't come and
  // the wait has to run out.
  const refused = () => {
    throw new Refusal(errcode.ERR_SERVER_INTERNAL_ERROR);
  };
  const rules = { [CMD.CMD_GET_PROMOTION_STATUS_REQ]: refused };
  const { game, world, received } = await start(page, new GameServer({ now: () => platform.now(), rules }));
  // The spy is set before the scene opens, to catch the first call; the real method still runs,
  // and its promise is found in the results.
  const arise = vi.spyOn(PopupBroker.prototype, 'arise');
  await showScene(game);
  const before = world.now();
  // The limit of 125 leaves a little room beyond the 120 seconds of the longest wait.
  await world.finish(arise.mock.results[0]!.value, 125);
  // The bound is 100 seconds and not 120, because the wait began when the links were set up,
  // before the scene was opened and the time noted.
  expect([received, world.now() - before > 100_000]).toEqual([[], true]);
});

test('friends may read how far the player is, and each star tells it anew', async () => {
  const { game, world } = await start(openPage());
  const record = () => JSON.parse(world.storage.get('friends:base_info')!);
  // The first write waits for the estate's data, so the record isn't there right after the start.
  await world.until(() => world.storage.get('friends:base_info'));
  // There is no star entry, since a count of 0 is left out of the record.
  expect(record()).toEqual({
    uid: game.account.uid,
    openid: 'ann',
    stageId: 1,
    regionId: 1,
    lastLoginTime: expect.any(Number),
  });
  // A change of the star property triggers a new write without any other step.
  game.dataManager.changePropertyItem([{ Type: PropertyType.Star, Num: 7 }]);
  await world.until(() => record().star === 7);
});

/**
 * Used when no scope is given, which is how the cases below ask for it.
 */
const FRIENDS = 'scope.WxFriendInteraction';
// A row gives the scopes allowed beforehand, the player's answers in the order they are used, the
// two flags, and the result. In the row allowed in the settings, false refuses the request, true
// agrees to go to the settings, and the last two are the switches there, of which the last
// decides. In the rows 'not asked' and 'refused', answers of true are left over on purpose: they
// would show if a question came that shouldn't.
test.each<[string, string[], boolean[], [asks: boolean, settings: boolean], boolean]>([
  ['allowed before', [FRIENDS], [], [true, true], true],
  ['not allowed, and not asked', [], [true], [false, true], false],
  ['allowed when asked', [], [true], [true, true], true],
  ['refused', [], [false, true, true], [true, false], false],
  ['refused, then allowed in the settings', [], [false, true, false, true], [true, true], true],
  ['refused, and the settings not opened', [], [false, false], [true, true], false],
  ['refused, and there again', [], [false, true, true, false], [true, true], false],
])('a permission %s', async (_, allowed, answers, flags, expected) => {
  const page = openPage({}, allowed);
  const { game, world } = await start(page);
  // Queued after the start, so they are there for the permission's own questions.
  page.answers.push(...answers);
  expect(await world.finish(game.socialManager.checkAuthSettingAsync('', ...flags))).toBe(expected);
});

test('a runtime that fails is as good as a refusal', async () => {
  const page = openPage();
  // Both permission checks begin with getSetting, so one failing method reaches the two of them.
  const broken = async () => Promise.reject(new Error('no settings'));
  const { game } = await start(page, undefined, { ...hostOf(page), getSetting: broken });
  const { socialManager } = game;
  expect(await socialManager.checkAuthSettingAsync(FRIENDS, true, true)).toBe(false);
  // Only the first part is compared, as the second holds the error.
  expect((await socialManager.checkAndAuthUserInfoAsync(true))[0]).toBe(false);
});

test("the player's name comes from the button that lies over the popup's own", async () => {
  const page = openPage();
  const { game, world } = await start(page);
  await showScene(game, PopupId.AUTH_REQUEST_POPUP);
  const { socialManager, popupManager } = game;
  // Without leave to ask, the answer is a plain no, with no reason and no popup.
  expect(await socialManager.checkAndAuthUserInfoAsync(false)).toEqual([false]);

  const opened = () => popupManager!.getExistsPopup(PopupId.AUTH_REQUEST_POPUP);
  // Not awaited, because the promise stays open until the popup closes.
  const refused = socialManager.checkAndAuthUserInfoAsync(true);
  // The runtime's button is laid when the popup has opened, so its arrival shows that the popup is
  // ready.
  await world.until(() => page.buttons.length);
  const { node } = (opened()!.popup as AuthRequestPop).authButton;
  const { box } = page.buttons[0]!;
  const { x, y } = node.worldPosition; // the screen's centre is the origin, and the page half as large
  // The page is 405 by 720, so its centre is at 202.5 and 360. The node's left and top edges are
  // halved and counted from there; y changes its sign because the world counts upwards and the
  // page downwards.
  expect([box.left, box.top]).toEqual([202.5 + (x - node.width / 2) / 2, 360 - (y + node.height / 2) / 2]);
  // Closed without a tap, the popup gives the refusal it set on opening, and its laid button is
  // gone from the page.
  popupManager!.closeById(PopupId.AUTH_REQUEST_POPUP);
  expect([await world.finish(refused), page.buttons]).toEqual([[false, 'reject'], []]);

  const given = socialManager.checkAndAuthUserInfoAsync(true);
  await world.until(() => page.buttons.length);
  page.buttons[0]!.tapped();
  const [ok, result] = await world.finish(given);
  // The tap also granted the permission, so asking again without a popup gives the same person.
  expect([ok, result]).toEqual([true, (await socialManager.checkAndAuthUserInfoAsync(false))[1]]);
});

// Started without a host, the game takes the branches for a missing runtime: a share ends in a
// toast, and a permission is granted without a question.
test('without a runtime all is allowed, nothing is shared, and only Android knows nobody', async () => {
  const game = await startGame();
  const { socialManager, networkManager, account } = game;
  socialManager.shareAppMessage('rank');
  expect(await socialManager.checkAuthSettingAsync()).toBe(true);
  expect(await socialManager.checkAndAuthUserInfoAsync(true)).toEqual([false]);
  // Off Android, the made-up player is given instead of a no. Env is replaced by a copy that
  // differs only in its platform.
  networkManager.Env = { ...networkManager.Env, PLATFORM: 'WX' };
  const [ok, result] = await socialManager.checkAndAuthUserInfoAsync(true);
  expect([ok, result]).toMatchObject([true, { userInfo: { nickName: `玩家-${account.uid}`, city: '深圳' } }]);
});

test('rewards of invitations are paid and shown once, however late their reply comes, also when the line breaks', async () => {
  const page = openPage();
  const { game, world } = await start(page);
  const { socialManager, moduleManager, account } = game;
  // The player gets as many stars as invitations need to open; without them there would be no
  // rewards to claim.
  account.wallet[PropertyType.Star] = opensAt.invites;
  account.starStage = game.dataManager.starStage = Starawardv2.at(-1)!.StarStage!; // no chest of stars opens
  account.invited = 4;
  // The status is fetched again, as the account was changed behind the game's back.
  await world.finish(socialManager.loadInviteActInfo());
  // Four invited friends are enough for two rewards. The first yes to the popup uses up the day's
  // only one, so the same question then gets a no.
  expect([socialManager.canClaimedReward, socialManager.isPopAvailable(), socialManager.isPopAvailable()]).toEqual([
    2,
    true,
    false,
  ]);
  // The question answered with no was not counted.
  expect(moduleManager.dailyTimes.get('invite_pop_open')!.times).toBe(1);

  const { takeRewards, toasts } = await showScene(game, PopupId.REFRESH_CONFIRM);
  const power = () => game.dataManager.property.getProperty(PropertyType.Power);
  const before = power();
  game.line.delay = () => 3000; // there and back
  const claim = socialManager.claimRewards(1);
  // The first claim is still under way, so this one gives a toast and sends nothing.
  socialManager.claimRewards(1);
  // Three seconds each way make six, so after 5.5 the reply is still out and nothing has been paid
  // to the player's view, while the notice of a slow line has appeared.
  await world.pass(5.5);
  expect([power() - before, toasts]).toEqual([0, ['正在领奖~', '正在连接网络，请稍候。']]);
  await world.until(() => game.effectLayer!.inPlayingRewardAni);
  // The gain is 60 once, although two claims were made, and one of the two rewards remains.
  expect([power() - before, socialManager.canClaimedReward]).toEqual([60, 1]);
  // The claim ends only after its rewards have been shown, so they have to be taken before it can
  // finish.
  await takeRewards();
  await world.finish(claim);

  game.line.delay = () => 0;
  let lost = 0;
  // Only the first reply to a claim is cut; the counter lets later ones pass, and other commands
  // are not counted.
  game.line.fate = ({ Head }) => (Head!.Cmd === CMD.CMD_GET_INVITE_REWARD_V2_RSP && lost++ === 0 ? 'cut' : 'pass');
  account.invited = 10;
  // The server already has rewards 1 to 3 as claimed, so the fourth completes the set.
  account.inviteClaims = { 1: {}, 2: {}, 3: {} };
  const last = socialManager.claimRewards(REWARDS);
  await takeRewards();
  await world.finish(last);
  // With all rewards claimed nothing is left to earn, and the closing message is open, which
  // happens only when a reply to the claim did arrive.
  expect([socialManager.isOnline, game.popupManager!.isPopupExists(PopupId.REFRESH_CONFIRM)]).toEqual([false, true]);
  expect(game.popupManager!.canPop(DialogType.DG_Invite_Gift)).toBe(false);
});
