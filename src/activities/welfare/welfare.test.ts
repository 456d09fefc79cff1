import { beforeEach, expect, test, vi } from 'vitest';
import { fundLevels, fundPack } from '../../../server/content/activities/welfare.ts';
import { payOrder } from '../../../server/purchases/testing/payOrder.ts';
import { claimSlowly } from '../../app/testing/claimSlowly.ts';
import { openPayments } from '../../app/testing/openPayments.ts';
import { openSceneOf } from '../../app/testing/openScene.ts';
import { startGame } from '../../app/testing/startGame.ts';
import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import type { PaymentEnd } from '../../devtools/outside/payment.ts';
import type { Node } from '../../engine/Node.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { SCENARIO } from '../../net/schema/configEnums.ts';
import { AdvertType, PayScene, PropertyType } from '../../net/schema/enums.ts';
import { AutoGenReportManger } from '../../report/AutoGenReportManger.ts';
import { PAGE_TYPE } from '../../report/gen/codes.ts';
import { NoAdvertPop } from '../../store/adverts/NoAdvertPop.ts';
import { PropertyUI } from '../../wallet/PropertyUI.ts';
import { WishIngBottlePop } from '../bottle/WishIngBottlePop.ts';
import { GrowthFundPop } from '../fund/GrowthFundPop.ts';
import { GrowthFundStarBoxItem } from '../fund/GrowthFundStarBoxItem.ts';
import { SevenGiftPop } from '../signin/SevenGiftPop.ts';
import { BaseWealPop } from './BaseWealPop.ts';

const { AdvertTicket, Diamond, Power, Star } = PropertyType;
let opened: Awaited<ReturnType<typeof openSceneOf>>;
let end: PaymentEnd;
beforeEach(async () => {
  const { SEVEN_GIFT, GROWTH_FUND_POP, WISHING_BOTTLE, WEAL_CENTER, REFRESH_CONFIRM } = PopupId;
  const game = await startGame({ knowsAll: true });
  opened = await openSceneOf(game, SEVEN_GIFT, GROWTH_FUND_POP, WISHING_BOTTLE, WEAL_CENTER, REFRESH_CONFIRM);
  end = 'pay';
  openPayments(game, () => end);
});
const wallet = () => opened.game.account.wallet;
/** The stars come with their reply, as they do after a build. */
async function grow(stars: number) {
  const { game, world } = opened;
  wallet()[Star] = stars;
  await world.finish(game.networkManager.sendAsync(CMD.CMD_GET_CURRENT_PROPERTY_ITEM_REQ, {}));
  game.eventMgr.emit(EVT.ESTATE_STAR_GROW_COMPLETE, { from: 0, to: stars });
  await world.pass(2);
}
const open = (id: PopupId) => opened.world.finish(opened.game.popupManager!.open(id));
async function press(button: { node: Node }) {
  button.node.emit('click');
  await opened.world.pass(2);
}

test('a day is claimed by its button, and another on the next day', async () => {
  const { game, scene, world } = opened;
  await grow(3);
  await open(PopupId.SEVEN_GIFT);
  const popup = scene.findComponent(SevenGiftPop)!;
  const before = wallet()[Power]!;
  const counter = scene.findComponent(PropertyUI)!.counters.find(({ type }) => type === Power)!.number;
  popup.getAwardBtn.node.emit('click');
  await world.pass(0.6);
  expect([wallet()[Power], counter.shown]).toEqual([before + 10, before]); // the icons are on their way
  await press(popup.getAwardBtn);
  expect(counter.shown).toBe(before + 10);
  const { sevenGiftModule } = game;
  const seen = () => [sevenGiftModule.progress, popup.getAwardBtn.interactable, popup.nextTime.node.active];
  expect([wallet()[Power], game.dataManager.property.power, ...seen()]).toEqual([
    before + 10,
    before + 10,
    1,
    false,
    true,
  ]);
  game.account.signIn.last -= 86_400_000; // a day has passed
  sevenGiftModule.sendGetSevenGiftsInfoReq();
  await world.pass(1);
  expect(seen()).toEqual([1, true, false]);
});

test('of two quick taps on a claim the second starts no advert, whose button has come there', async () => {
  const { game, scene, tap, world } = opened;
  game.networkManager.Env = { ...game.networkManager.Env, PLATFORM: 'WX' };
  await grow(3);
  await open(PopupId.SEVEN_GIFT);
  const { getAwardBtn, getAwardByAdBtn } = scene.findComponent(SevenGiftPop)!;
  let adverts = 0;
  getAwardByAdBtn.node.on('click', () => adverts++);
  await tap(getAwardBtn.node);
  await world.pass(0.2);
  await tap(getAwardBtn.node);
  expect([getAwardByAdBtn.node.active, adverts]).toEqual([true, 0]);
  await world.pass(0.5);
  await tap(getAwardByAdBtn.node);
  expect(adverts).toBe(1);
});

test('the sign-in comes by itself on the next day, also to whoever left the game open', async () => {
  const { game, scene, world } = opened;
  await grow(3);
  await open(PopupId.SEVEN_GIFT);
  const popup = scene.findComponent(SevenGiftPop)!;
  await press(popup.getAwardBtn);
  await world.finish(popup.close());
  world.sleep(86_400);
  await world.pass(2);
  game.popupManager!.broker.arise(SCENARIO.GO_MERGE);
  await world.until(() => game.popupManager!.isPopupExists(PopupId.SEVEN_GIFT));
});

test('whoever plays on after the last day of a round finds the next one', async () => {
  const { game, world } = opened;
  await grow(3);
  const { sevenGiftModule } = game;
  game.account.signIn.progress = 5;
  sevenGiftModule.sendGetSevenGiftsInfoReq();
  await world.pass(1);
  world.sleep(sevenGiftModule.getProduceTime() + 1);
  await world.pass(2);
  sevenGiftModule.sendGetSevenGiftReq(false);
  await world.pass(1);
  expect([sevenGiftModule.progress, world.errors]).toEqual([1, []]);
});

test('the log tells whether the sign-in came by itself or was opened by hand, also when its popup opens again', async () => {
  const { game, scene, world } = opened;
  await grow(3);
  const reports = vi.spyOn(AutoGenReportManger, 'genUserTrackReport');
  for (const data of [{ passive: true, snr: SCENARIO.LOGIN }, undefined]) {
    await world.finish(game.popupManager!.open(PopupId.SEVEN_GIFT, { data }));
    await world.finish(scene.findComponent(SevenGiftPop)!.close());
  }
  const triggers = reports.mock.calls.filter(([page]) => page === PAGE_TYPE.PAGE_TYPE_1001).map((call) => call[2]);
  reports.mockRestore();
  expect(triggers).toEqual([2, 3]);
});

test('the fund opens by money, pays each reached level once, and a lost answer costs nothing', async () => {
  const { game, scene, world } = opened;
  const { growthFundModule } = game.moduleManager;
  const dots: boolean[] = [];
  for (const stars of [3, fundLevels[2]![0]]) {
    await grow(stars);
    dots.push(scene.findComponent(PropertyUI)!.star_dot.active);
  }
  expect(dots).toEqual([false, true]);
  await open(PopupId.GROWTH_FUND_POP);
  const popup = scene.findComponent(GrowthFundPop)!;
  end = 'cancel';
  await press(popup.buyBtn);
  await world.pass(60);
  expect(growthFundModule.giftPackActive).toBe(false);
  end = 'pay';
  await press(popup.buyBtn);
  await world.until(() => growthFundModule.giftPackActive);
  expect(game.account.packsBought[fundPack.id]?.count).toBe(1);

  const before = wallet()[Diamond]!;
  await press(
    popup.scroll.content.children[0]!.find('star_progress_node')!.getComponent(GrowthFundStarBoxItem)!.claimBtn,
  );
  await opened.takeRewards();
  await press(popup.buyBtn); // all the others
  await opened.takeRewards();
  expect([wallet()[Diamond], game.dataManager.property.getProperty(Diamond)]).toEqual([before + 280, before + 280]);
  expect([growthFundModule.claimedLevels, popup.buyBtn.node.active]).toEqual([[1, 2, 3], false]);
});

test('over a slow line the fund gives all that is asked for, and offers none of it again', async () => {
  const { game, scene, world } = opened;
  await grow(fundLevels[2]![0]);
  game.account.fund.isBought = true;
  await world.finish(game.moduleManager.growthFundModule.loadSummary());
  await open(PopupId.GROWTH_FUND_POP);
  const { buyBtn, node } = scene.findComponent(GrowthFundPop)!;
  const levels = node.findComponents(GrowthFundStarBoxItem).map(({ claimBtn }) => claimBtn);
  const offered = await claimSlowly(game, levels, buyBtn, 1);
  expect([offered, game.account.fund.claimed]).toEqual([
    [3, Array(15).fill(0)],
    [1, 2, 3],
  ]);
});

test('power that was spent fills the bottle, whose pack gives it back', async () => {
  const { game, scene, world } = opened;
  const { wishingBottleModule: bottle } = game.moduleManager;
  await grow(20);
  await open(PopupId.WISHING_BOTTLE);
  const popup = scene.findComponent(WishIngBottlePop)!;
  expect([bottle.isOpen, popup.goMerge.node.active, popup.buyBtn.node.active]).toEqual([true, true, false]);
  game.account.spent[PropertyType.Power] = 450;
  bottle.sendMagicBottleGetStatusReq();
  await world.pass(1);
  const before = wallet()[Power]!;
  await press(popup.buyBtn);
  await opened.takeRewards();
  expect([wallet()[Power], game.dataManager.property.power]).toEqual([before + 450, before + 450]);
  expect([bottle.currPoints, popup.goMerge.node.active]).toEqual([0, true]);
});

test('the full bottle shows itself, but not while the player drags something', async () => {
  const { game, player, world } = opened;
  await grow(20);
  const isShown = () => game.popupManager!.isPopupExists(PopupId.WISHING_BOTTLE);
  world.touch.take('start', { x: 405, y: 720 });
  game.account.spent[PropertyType.Power] = 1_000_000;
  game.moduleManager.wishingBottleModule.sendMagicBottleGetStatusReq();
  await world.pass(1);
  expect(isShown()).toBe(false);
  world.touch.take('end', { x: 405, y: 720 });
  await player.land();
  expect(isShown()).toBe(true);
});

test('what the bottle brings after its popup has closed is shown once', async () => {
  const { game, scene, world } = opened;
  const { wishingBottleModule: bottle } = game.moduleManager;
  await grow(20);
  await open(PopupId.WISHING_BOTTLE);
  await world.finish(scene.findComponent(WishIngBottlePop)!.close());
  const shows = vi.spyOn(game.effectLayer!, 'playCommonRewardCS');
  game.account.bottle.due = 450;
  bottle.sendMagicBottleGetStatusReq();
  await opened.takeRewards();
  expect(shows).toHaveBeenCalledTimes(1);
});

test('what the bottle owes comes over no popup that the player has opened', async () => {
  const { game, world } = opened;
  await grow(20);
  await open(PopupId.SEVEN_GIFT);
  game.account.bottle.due = 450;
  game.moduleManager.wishingBottleModule.sendMagicBottleGetStatusReq();
  await world.pass(5);
  expect([game.account.bottle.due, game.effectLayer!.inPlayingRewardAni]).toEqual([0, false]);
  await world.finish(game.popupManager!.closeById(PopupId.SEVEN_GIFT));
  await world.until(() => game.effectLayer!.inPlayingRewardAni);
});

test.each([
  ['the server tells of it', 'pass'],
  ['that is lost', 'drop'],
] as const)(
  'money that comes after the purchase gave up still opens the fund and the bottle when %s',
  async (_, fate) => {
    const { game, world } = opened;
    game.line.fate = ({ Head }) => (Head!.Cmd === CMD.CMD_PAY_RESULT_NOTIFY ? fate : 'pass');
    const shows = vi.spyOn(game.effectLayer!, 'playCommonReward');
    const { growthFundModule: fund, wishingBottleModule: bottle } = game.moduleManager;
    await grow(20);
    game.account.spent[PropertyType.Power] = 450;
    end = 'no answer';
    const before = wallet()[Power]!;
    for (const pack of [fund.giftPackId, bottle.giftPackId]) {
      const purchase = game.storeModule.buyGiftPack(pack, '', PayScene.PaySceneNone);
      expect(await world.finish(purchase, 360)).toBe(false);
      await payOrder(game.server, game.account.payOrders.at(-1)!.id);
      await world.pass(6);
    }
    expect(shows.mock.calls.filter(([props]) => !props?.length)).toEqual([]); // no empty panel
    expect([fund.giftPackActive, wallet()[Power]]).toEqual([true, before + 450]);
  },
);

test.each([
  ['up', CMD.CMD_MAGIC_BOTTLE_CLAIM_REWARD_REQ],
  ['down', CMD.CMD_MAGIC_BOTTLE_CLAIM_REWARD_RSP],
])('what the bottle owes is paid once and seen, also when the claim is lost on its way %s', async (_, lost) => {
  const { game, world } = opened;
  const { wishingBottleModule: bottle } = game.moduleManager;
  await grow(20);
  let losses = 1;
  game.line.fate = ({ Head }) => (Head!.Cmd === lost && losses-- > 0 ? 'drop' : 'pass');
  const before = wallet()[Power]!;
  game.account.bottle.due = 450;
  bottle.sendMagicBottleGetStatusReq();
  await world.pass(20);
  expect([wallet()[Power], game.dataManager.property.power, bottle.hasReward]).toEqual([
    before + 450,
    before + 450,
    false,
  ]);
});

test('what the bottle owed when the game was closed is shown at the next start', async () => {
  await grow(20);
  const { account, server } = opened.game;
  account.bottle.due = 450;
  const before = wallet()[Power]!;
  const { game, world } = await openSceneOf(await startGame({ server }));
  await world.pass(5);
  const { dataManager, effectLayer } = game;
  expect([account.wallet[Power], dataManager.property.power]).toEqual([before + 450, before + 450]);
  expect(effectLayer!.inPlayingRewardAni).toBe(true);
});

test('a day whose advert was claimed just before the game was closed is paid without another video', async () => {
  await grow(3);
  const { account, networkManager, server } = opened.game;
  await opened.world.finish(networkManager.sendAsync(CMD.CMD_GET_SIGNIN_REWARD_V2_REQ, { Progress: 1, IsAD: false }));
  const Types = [AdvertType.AdvertTypeSignInReward];
  await opened.world.finish(networkManager.sendAsync(CMD.CMD_CLAIM_ADVERT_AWARDS_REQ, { Types }));
  opened = await openSceneOf(await startGame({ server, knowsAll: true }), PopupId.NO_ADVERT_POP);
  const { networkManager: network } = opened.game;
  network.Env = { ...network.Env, PLATFORM: 'WX' };
  await open(PopupId.SEVEN_GIFT);
  await press(opened.scene.findComponent(SevenGiftPop)!.getAwardByAdBtn);
  await press(opened.scene.findComponent(NoAdvertPop)!.ticket);
  expect(account.signIn.adProgress).toBe(1);
});

test.each([
  ['Android', false],
  ['WX', true],
] as const)('after the claim the sign-in offers more only where an advert gives it: %s', async (PLATFORM, hasMore) => {
  const { networkManager, sevenGiftModule } = opened.game;
  networkManager.Env = { ...networkManager.Env, PLATFORM };
  await grow(3);
  expect(sevenGiftModule.IsGet()).toBe(true);
  await opened.world.finish(sevenGiftModule.sendGetSevenGiftReq(false));
  expect(sevenGiftModule.IsGet()).toBe(hasMore);
});

test('over a slow line a day takes one advert, however often one taps', async () => {
  await grow(3);
  const { account, dataManager, line, networkManager } = opened.game;
  networkManager.Env = { ...networkManager.Env, PLATFORM: 'WX' };
  await opened.world.finish(networkManager.sendAsync(CMD.CMD_GET_SIGNIN_REWARD_V2_REQ, { Progress: 1, IsAD: false }));
  account.wallet[AdvertTicket] = dataManager.property.adTicket = 3;
  opened.game.adManager.getAdWrapper(AdvertType.AdvertTypeSignInReward)!.isSkipByTicket = true;
  const tips = vi.spyOn(opened.game.gm.lightTips!, 'show');
  await open(PopupId.SEVEN_GIFT);
  line.delay = () => 2000;
  for (let taps = 0; taps < 9; taps++) {
    await opened.tap(opened.scene.findComponent(SevenGiftPop)!.getAwardByAdBtn.node);
    await opened.world.pass(1);
  }
  await opened.world.pass(10);
  expect([account.signIn.adProgress, account.wallet[AdvertTicket]]).toEqual([1, 2]);
  const wait = ['正在连接网络，请稍候。'];
  expect(tips.mock.calls).toEqual([wait, wait]); // for the advert, and for the day
});

test('a second tap on a claim over a slow line claims nothing more', async () => {
  const { game, scene, world } = opened;
  await grow(20);
  const twice = async (button: { node: Node }) => {
    game.line.hold();
    await press(button);
    await press(button);
    game.line.release();
    await world.pass(1);
  };
  await open(PopupId.SEVEN_GIFT);
  await twice(scene.findComponent(SevenGiftPop)!.getAwardBtn);
  game.account.fund.isBought = true;
  await world.finish(game.moduleManager.growthFundModule.loadSummary());
  await open(PopupId.GROWTH_FUND_POP);
  await twice(scene.findComponent(GrowthFundStarBoxItem)!.claimBtn);
  expect([game.sevenGiftModule.progress, game.moduleManager.growthFundModule.claimedLevels]).toEqual([1, [1]]);
  expect([game.popupManager!.isPopupExists(PopupId.REFRESH_CONFIRM), world.errors]).toEqual([false, []]);
});

test('the welfare centre shows what is open, in the order of its table, and leads there', async () => {
  const { game, scene, world } = opened;
  await grow(13);
  await open(PopupId.WEAL_CENTER);
  const { elements } = scene.findComponent(BaseWealPop)!;
  const shown = elements.filter(({ node }) => node.active).sort((a, b) => a.node.siblingIndex - b.node.siblingIndex);
  expect(shown.map(({ popID }) => popID)).toEqual(['ad_active', 'growth_fund_pop', 'vip_info', 'item_supply']);
  await press(shown[1]!.btn);
  await world.pass(1);
  const isOpen = (id: PopupId) => game.popupManager!.isPopupExists(id);
  expect([isOpen(PopupId.GROWTH_FUND_POP), isOpen(PopupId.WEAL_CENTER)]).toEqual([true, false]);
});
