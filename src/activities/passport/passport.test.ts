/*
 * Plays the season pass against a game server running in the test, and checks after each step that
 * the account there and the client's managers and popups agree. Every test starts from a fresh
 * game with the pass event on. Most of them write the wanted state into the server's account, ask
 * for the pass info so the client learns of it, then press buttons and let the game's time run.
 * Lost replies, a slow line and the season's end are staged by changing the line or the clocks.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { passLevels, passTerms } from '../../../server/content/activities/pass.ts';
import { startOfDay } from '../../../server/days.ts';
import { claimSlowly } from '../../app/testing/claimSlowly.ts';
import { openPayments } from '../../app/testing/openPayments.ts';
import { openSceneOf } from '../../app/testing/openScene.ts';
import { startGame } from '../../app/testing/startGame.ts';
import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { EstateUICtrl } from '../../estate/hud/EstateUICtrl.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { DialogType } from '../../net/schema/configEnums.ts';
import { PropertyType } from '../../net/schema/enums.ts';
import { errcode } from '../../net/schema/errcode.ts';
import { PopupDef } from '../../ui/popups/PopupDef.ts';
import { PropertyPart } from '../../wallet/labels/PropertyPart.ts';
import { PassportBuyPop } from './PassportBuyPop.ts';
import { PassportLevelupPop } from './PassportLevelupPop.ts';
import { PassportPop } from './PassportPop.ts';
import { PassportRewardItem } from './PassportRewardItem.ts';
import { PassportRewardLine } from './PassportRewardLine.ts';

const { CMD_COMPLETE_PASS_ORDER_REQ, CMD_COMPLETE_PASS_ORDER_RSP } = CMD;
let opened: Awaited<ReturnType<typeof openSceneOf>>;
// The scene has to be open before the account is changed, and both requests have to be answered
// before the test body runs, since the tests use pass().order at once.
beforeEach(async () => {
  const game = await startGame({ events: ['pass'], knowsAll: true });
  openPayments(game, () => 'pay');
  const { account, dataManager, networkManager, world } = game;
  const { PASSPORT, PASSPORT_BUY, PASSPORT_LEVELUP } = PopupId;
  opened = await openSceneOf(game, PASSPORT, PASSPORT_BUY, PASSPORT_LEVELUP);
  // with the stars from the start, much else would open by itself
  account.wallet[PropertyType.Star] = 20;
  // Set on the account and on the client together, so neither side sees a difference to catch up
  // on.
  account.starStage = dataManager.starStage = 20;
  await world.finish(networkManager.sendAsync(CMD.CMD_GET_CURRENT_PROPERTY_ITEM_REQ, {}));
  await world.finish(networkManager.sendAsync(CMD.CMD_GET_PASS_INFO_REQ, {}));
  await world.pass(1);
});
/**
 * A function and not a constant, because opened is replaced before each test.
 */
const pass = () => opened.game.passportManager;
/** Puts what the pass's order asks for onto the board. */
async function bring(): Promise<number[]> {
  // Turns each kind and its count into single pieces: an id of 7 with a count of 2 becomes [7, 7],
  // which then goes to cells 10 and 11.
  const kinds = pass().order!.orderAttr!.orders.flatMap(({ id, count }) => Array<number>(count).fill(id));
  await opened.player.arrange(Object.fromEntries(kinds.map((kind, i) => [10 + i, kind])));
  await opened.world.pass(0.5);
  // The cells that were filled, in the order of the kinds, so that a test can look later at what
  // became of them.
  return kinds.map((_, i) => 10 + i);
}
/**
 * Looks up the order anew at each call. Once an order has been taken, this is the button of the
 * one that followed.
 */
const button = () => pass().order!.linkNode!.commit.node;

test.each<[string, () => void, isTaken: boolean]>([
  ['taken', () => {}, true],
  ['refused', () => opened.game.server.refuseNext(CMD_COMPLETE_PASS_ORDER_REQ, errcode.ERR_ORDER_FAILED), false],
  ['taken, but the answer is lost', () => loseAnswer(), true],
])("the pass's order that is %s leaves both sides equal", async (_, fault, isTaken) => {
  const { game, player, tap, world } = opened;
  // The order is kept from before the tap, to tell afterwards whether another has taken its place.
  const [order, cells] = [pass().order!, await bring()];
  // Set up after the goods are on the board and right before the tap, so the fault meets the
  // completion of the order.
  fault();
  await tap(button());
  // Leaves time for the case of the lost answer, in which the client has to find out by other
  // means that the order went through.
  await world.pass(30);
  // A kind of 0 means an empty cell, so true stands for goods that are still there.
  const left = cells.map((cell) => player.kind(cell) !== 0);
  expect([left, game.account.season!.orderIndex]).toEqual([cells.map(() => !isTaken), isTaken ? 1 : 0]);
  // A taken order gives way to another one with a valid card, whose button is off. A refused order
  // stays, and its button can be pressed again.
  expect([pass().order !== order, pass().order!.linkNode!.isValid, button().active]).toEqual([isTaken, true, !isTaken]);
  // The logged code of the refused reply is expected. Any other error fails the test.
  expect(world.errors.filter(([line]) => !String(line).includes('CMD_COMPLETE_PASS_ORDER_RSP Code'))).toEqual([]);
});
/**
 * Drops the reply on its way down and lets the request through, so the server has carried out the
 * order while the client hears nothing of it.
 */
function loseAnswer(): void {
  const { line } = opened.game;
  line.fate = ({ Head }, way) => (way === 'down' && Head!.Cmd === CMD_COMPLETE_PASS_ORDER_RSP ? 'drop' : 'pass');
}

test('the pass opens the paid rewards, which are claimed one by one or all at once, and the sale of levels', async () => {
  const { game, scene, world } = opened;
  const { account, popupManager } = game;
  // Enough for three levels, so rows 0 to 2 are reached and row 3 is the first that isn't.
  account.season!.points = 3 * passTerms.pointsALevel;
  // The client's own count is set along with the account's, since the request that follows asks
  // for the pass and not for the wallet.
  account.wallet[PropertyType.Diamond] = game.dataManager.property.diamond = 100;
  await world.finish(game.networkManager.sendAsync(CMD.CMD_GET_PASS_INFO_REQ, {}));
  // Emits the click on the node itself, without a touch on the screen, then gives the reply and
  // the motions time to finish.
  const press = async (target: { node: { emit(type: string): void } }) => {
    target.node.emit('click');
    await world.pass(2);
  };
  await world.finish(popupManager!.open(PopupId.PASSPORT));
  const popup = scene.findComponent(PassportPop)!;
  const row = (i: number) => popup.content.children[i]!.getComponent(PassportRewardLine)!;
  // Row 0 is reached, but its paid side has no button before the pass is bought. Row 3 is not
  // reached at all.
  expect([row(0).free.get.node.active, row(0).paid.get.node.active, row(3).free.get.node.active]).toEqual([
    true,
    false,
    false,
  ]);
  await press(row(0).free.get);
  expect([account.season!.free, row(0).free.hook.active]).toEqual([[0], true]);

  await press(popup.buy);
  await press(scene.findComponent(PassportBuyPop)!.buy);
  // Claiming everything before the client knows of the payment could leave out the paid rewards,
  // so the test waits for it here.
  await world.until(() => pass().paid);
  await world.pass(2);
  await press(popup.getAll);
  // Level 0 of the free side was claimed alone before and must not appear a second time.
  expect([account.season!.free, account.season!.paid]).toEqual([
    [0, 1, 2],
    [0, 1, 2],
  ]);

  // Read after the claims, so that whatever they brought is already counted and the difference
  // below is the price of the levels alone.
  const diamonds = account.wallet[PropertyType.Diamond]!;
  await press(popup.exchange);
  const levels = scene.findComponent(PassportLevelupPop)!;
  // Picks two levels, which takes the pass from level 3 to 5 and costs twice diamondsALevel.
  levels.slider.setProgress(2);
  const purse = popup.node.findComponent(PropertyPart)!;
  // The purse is meant to show for a short while around the spending: hidden before the click,
  // there after 0.7, and gone again after 0.7 + 1.3 = 2.
  const isSeen = () => purse.anim.node.active;
  expect(isSeen()).toBe(false);
  levels.buy.node.emit('click');
  await world.pass(0.7);
  const left = diamonds - 2 * passTerms.diamondsALevel;
  expect([isSeen(), purse.diamond.shown]).toEqual([true, left]);
  await world.pass(1.3);
  expect(isSeen()).toBe(false);
  // The account and the client must both have arrived at the same number of diamonds.
  expect([pass().curLevel, account.wallet[PropertyType.Diamond], game.dataManager.property.diamond]).toEqual([
    5,
    left,
    left,
  ]);
});

test('over a slow line it offers nothing again that was claimed', async () => {
  const { game, scene, world } = opened;
  game.account.season!.points = 3 * passTerms.pointsALevel;
  await world.finish(game.networkManager.sendAsync(CMD.CMD_GET_PASS_INFO_REQ, {}));
  await world.finish(game.popupManager!.open(PopupId.PASSPORT));
  const { getAll, node } = scene.findComponent(PassportPop)!;
  // Both sides of all rows present in the popup, so a button that comes back anywhere would be
  // counted.
  const rewards = node.findComponents(PassportRewardItem).map(({ get }) => get);
  const offered = await claimSlowly(game, rewards, getAll, 5);
  // Three rewards are on offer at first, one for each reached level. The fifteen zeros say that
  // none was offered again at any later look while the replies were slow.
  expect([offered, game.account.season!.free, world.errors]).toEqual([[3, Array(15).fill(0)], [0, 1, 2], []]);
});

test('the end of the season takes card and popup away and sends what was not claimed by mail', async () => {
  const { game, scene, world } = opened;
  const season = game.account.season!;
  // One level is reached and nothing claimed, so the free reward of level 0 is what the mail has
  // to bring.
  season.points = passTerms.pointsALevel;
  await world.finish(game.popupManager!.open(PopupId.PASSPORT));
  // Held from before the end, because the order it is reached through may be gone afterwards.
  const card = pass().order!.linkNode!;
  // Puts the client one second before the end, while the account's season ends right now, so the
  // server is already done when the client's time runs out.
  Object.assign(pass(), { lastDay: true, endCount: 7200, endTime: game.timeHolder.getTimeSec() + 1 });
  season.run.end = game.timeHolder.getTimeSec();
  pass().uniUpdate(7200); // all at once, as after a time in the background
  await world.pass(5);
  expect([card.isValid, scene.findComponent(PassportPop)?.node.activeInTree ?? false]).toEqual([false, false]);
  expect([game.account.mails[0]!.props, game.dataManager.hasNewMail]).toEqual([[passLevels[0]!.free], true]);
});

test.each([true, false])(
  'the end is told to a player who looks at the pass, not to one who closed it (%s)',
  async (looks) => {
    const { game, world } = opened;
    // Placed before the popup opens, so every tip from then on is recorded.
    const tips = vi.spyOn(game.gameManager!.lightTips, 'show');
    await world.finish(game.popupManager!.open(PopupId.PASSPORT));
    // The close is awaited, so the popup is really gone when the season ends.
    if (!looks) await world.finish(game.popupManager!.getExistsPopup(PopupId.PASSPORT)!.popup!.close());
    Object.assign(pass(), { lastDay: true, endCount: 7200, endTime: game.timeHolder.getTimeSec() + 1 });
    game.account.season!.run.end = game.timeHolder.getTimeSec();
    pass().uniUpdate(7200);
    await world.pass(5);
    expect(tips.mock.calls).toEqual(looks ? [['活动已结束']] : []);
  },
);

test('the order that reaches the last level leaves no card, and ends without a fault', async () => {
  const { game, tap, world } = opened;
  // One point short of the last level, so whatever the order brings is enough to reach it.
  game.account.season!.points = passTerms.levels * passTerms.pointsALevel - 1;
  await world.finish(game.networkManager.sendAsync(CMD.CMD_GET_PASS_INFO_REQ, {}));
  // Card and cells are taken before the tap, as pass().order is null once the last level is
  // reached.
  const [card, cells] = [pass().order!.linkNode!, await bring()];
  await tap(button());
  await world.pass(5);
  expect([pass().isMaxLevel, card.isValid, pass().order]).toEqual([true, false, null]);
  // The goods are used up as with any other order, though no further order follows.
  expect(cells.map((cell) => opened.player.kind(cell))).toEqual(cells.map(() => 0));
  expect(world.errors).toEqual([]);
});

test.each<[string, () => unknown]>([
  [
    'the season ends',
    () => {
      const now = opened.game.timeHolder.getTimeSec();
      // Client and account end at the same moment here. In the other case just the account is
      // changed, and the client learns of it from the reply.
      Object.assign(pass(), { lastDay: true, endCount: 1, endTime: now });
      opened.game.account.season!.run.end = now;
      pass().uniUpdate(1);
    },
  ],
  [
    'the last level is bought',
    () => {
      opened.game.account.season!.points = passTerms.levels * passTerms.pointsALevel;
      opened.game.networkManager.send(CMD.CMD_GET_PASS_INFO_REQ, {});
    },
  ],
])('nothing on the board is marked for the pass once %s, also what comes later', async (_, end) => {
  const { player, world } = opened;
  const cells = await bring();
  // How many orders each of the placed things is linked to, read anew at every call.
  const asked = () => cells.map((cell) => player.thing(cell)!.linkedOrder.length);
  // Each thing has to be marked by exactly one order first, or the zeros below would prove
  // nothing.
  expect(asked()).toEqual(cells.map(() => 1));
  end();
  await world.pass(5);
  const left = asked();
  player.thing(cells[0]!)!.findLinkedOrders(); // as when it has just been merged
  // left was taken before the search for orders was repeated, so the old marks must have been
  // removed and the search must find no new ones.
  expect([left, asked()]).toEqual([cells.map(() => 0), cells.map(() => 0)]);
});

test('the next great prize stands under the list from the first moment, and opens with the pass', async () => {
  const { game, scene, world } = opened;
  // Asks for the pass info again, which is how the client hears of what was written into the
  // account.
  const ask = () => world.finish(game.networkManager.sendAsync(CMD.CMD_GET_PASS_INFO_REQ, {}));
  game.account.season!.points = 10 * passTerms.pointsALevel;
  await ask();
  await world.finish(game.popupManager!.open(PopupId.PASSPORT));
  await world.pass(2);
  const { huge } = scene.findComponent(PassportPop)!;
  // With ten levels reached the prize is that of number 9, locked as the pass isn't paid. The lock
  // must open later without the popup being opened anew.
  expect([huge.node.activeInTree, huge.level.text, huge.lockPaid.active]).toEqual([true, '9', true]);
  game.account.season!.isPaid = true;
  await ask();
  expect(huge.lockPaid.active).toBe(false);
});

// The second case starts one level below the top, so the purchase whose answer is lost is also the
// one that completes the pass.
test.each([0, passTerms.levels - 1])(
  'after %i levels, one whose purchase was not answered shows once the line is back',
  async (before) => {
    const { game, scene, world } = opened;
    Object.assign(game.account.season!, { isPaid: true, points: before * passTerms.pointsALevel });
    game.account.wallet[PropertyType.Diamond] = game.dataManager.property.diamond = 100;
    await world.finish(game.networkManager.sendAsync(CMD.CMD_GET_PASS_INFO_REQ, {}));
    await world.finish(game.popupManager!.open(PopupId.PASSPORT_LEVELUP));
    // Only the reply to the purchase is lost, after the server has already added the level and
    // taken the diamonds.
    game.line.fate = ({ Head }, way) => (way === 'down' && Head!.Cmd === CMD.CMD_BUY_PASS_LEVEL_RSP ? 'drop' : 'pass');
    scene.findComponent(PassportLevelupPop)!.buy.node.emit('click');
    await world.pass(30);
    // Exactly one level and one price: the purchase must be neither forgotten nor made twice.
    expect([pass().curLevel, game.dataManager.property.diamond]).toEqual([before + 1, 100 - passTerms.diamondsALevel]);
    // Errors that mention null or the websocket are let through, as the line is disturbed on
    // purpose. All others count.
    expect(world.errors.filter((error) => !/null|websocket/.test(String(error)))).toEqual([]);
  },
);

test('a season that ends more than a day after it was last heard of takes its card away too', async () => {
  const { game, world } = opened;
  const card = pass().order!.linkNode!;
  // Two days in seconds, 172,800. With lastDay false and endTime already past, the client goes
  // from far before the end to beyond it in one step.
  const left = 2 * 86_400;
  Object.assign(pass(), { lastDay: false, endCount: left, endTime: game.timeHolder.getTimeSec() - 1 });
  pass().uniUpdate(left);
  await world.pass(5);
  expect(card.isValid).toBe(false);
});

test('who comes back the next morning finds the next order, and points for common ones again', async () => {
  const { game, world } = opened;
  const season = game.account.season!;
  // Today's points are already at the daily limit, so common orders bring none until the day
  // changes.
  Object.assign(season, { orderDay: 2, today: { since: startOfDay(world.now()), points: passTerms.dailyPoints } });
  // The card is dismissed first, since it can be reached only through the order that the next step
  // removes.
  pass().order!.linkNode!.dismiss();
  pass().order = null;
  await world.finish(game.networkManager.sendAsync(CMD.CMD_GET_PASS_INFO_REQ, {}));
  // The order may be null, in which case the first value is undefined, as expected before the
  // night.
  const seen = () => [pass().order?.linkNode?.isValid, pass().takesOrderPoints];
  const before = seen();
  // A whole day, so the start of the next one is certainly passed.
  world.sleep(86_400);
  await world.pass(3);
  expect([before, seen()]).toEqual([
    [undefined, false],
    [true, true],
  ]);
});

test('a new season brings its button back to whoever stays in the estate', async () => {
  const { game, scene, world } = opened;
  // Tells the game that the estate is in view, then the test waits until its controls are really
  // on the screen.
  game.eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, E_curView.Estate);
  await world.until(() => scene.findComponent(EstateUICtrl)?.node.activeInTree);
  const { passportBtn } = scene.findComponent(EstateUICtrl)!;
  const { run } = game.account.season!;
  // Stops three seconds before the season ends, so that the end and the new beginning fall into
  // the ten that follow, while the player is in the estate.
  world.sleep(run.end - game.timeHolder.getTimeSec() - 3);
  await world.pass(10);
  // The new season has to begin exactly where the old one ended, without a gap.
  expect([pass().beginTime, passportBtn.active]).toEqual([run.end, true]);
});

test('the pass is offered by itself until the player has seen it', async () => {
  const { game, world } = opened;
  // The check that decides whether this dialog may open by itself. It is called before and after
  // the visit, as its answer changes.
  const isOffered = PopupDef.type2ValidMap[DialogType.DG_Passport]!;
  const before = isOffered();
  await world.finish(game.popupManager!.open(PopupId.PASSPORT));
  expect([before, isOffered()]).toEqual([true, false]);
});
