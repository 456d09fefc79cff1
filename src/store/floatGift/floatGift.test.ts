import { afterEach, expect, test, vi } from 'vitest';
import { openSceneOf } from '../../app/testing/openScene.ts';
import { startGame } from '../../app/testing/startGame.ts';
import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { Formatter } from '../../core/Formatter.ts';
import { PopupId } from '../../core/PopupId.ts';
import { SimulatedNative } from '../../devtools/outside/SimulatedNative.ts';
import { playVideos } from '../../devtools/outside/videos.ts';
import { Camera } from '../../engine/Camera.ts';
import { Label } from '../../engine/Label.ts';
import { Sprite } from '../../engine/Sprite.ts';
import { screen } from '../../engine/screen.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { AdvertType, PropertyType } from '../../net/schema/enums.ts';
import { ButtonFixed } from '../../ui/buttons/ButtonFixed.ts';
import { AdState } from '../adverts/AdState.ts';
import type { NoAdvertPop } from '../adverts/NoAdvertPop.ts';
import { FloatGiftStatus } from './FloatGiftData.ts';
import { FloatGiftEntrance } from './FloatGiftEntrance.ts';
import type { FloatGiftView } from './FloatGiftView.ts';

const { ACTIVATED, DEACTIVATED } = FloatGiftStatus;

afterEach(() => vi.restoreAllMocks());

async function open(options: Parameters<typeof startGame>[0] = {}) {
  const opened = await openSceneOf(
    await startGame(options),
    PopupId.FLOAT_GIFT,
    PopupId.NO_ADVERT_POP,
    'store/floatGift/gift_balloon',
    'estate/estate_view_01',
  );
  const { account, dataManager, floatGiftModule, world } = opened.game;
  return {
    ...opened,
    /** Gives the player the stars for it, and waits until it comes. */
    async bringGift() {
      account.wallet[PropertyType.Star] = dataManager.property.star = 6;
      await world.until(() => floatGiftModule.data.status === ACTIVATED, 120);
    },
  };
}

test('a gift floats by; who catches it and watches a video gets it once', async () => {
  const native = new SimulatedNative(async () => null);
  playVideos(native, async () => 'watched');
  const { game, world, scene, tap, drag, bringGift } = await open({ native });
  const { account, dataManager, floatGiftModule, popupManager, adManager } = game;
  await bringGift();
  await world.pass(6);
  const gift = scene.findComponent(FloatGiftEntrance)!.node;
  expect(gift.active).toBe(true);
  await drag(gift, game.propertyUI!.node);
  await world.pass(1);
  expect(popupManager!.getExistsPopup(PopupId.FLOAT_GIFT)).toBeNull();
  await tap(gift);
  await world.until(() => popupManager!.getExistsPopup(PopupId.FLOAT_GIFT));
  await world.pass(1);
  const view = popupManager!.getExistsPopup(PopupId.FLOAT_GIFT)!.popup as FloatGiftView;
  await world.until(() => adManager.getAdWrapper(AdvertType.AdvertTypeFloatGift)!.status === AdState.READY_TO_PLAY);
  await tap(view.btnClaim.node);
  await world.pass(5);
  expect([account.wallet[PropertyType.Gold], dataManager.property.gold]).toEqual([45, 45]);
  expect([gift.active, floatGiftModule.data.claimedTimes, account.advertDay.floatingGifts]).toEqual([false, 1, 1]);
});

test('a gift whose advert was claimed just before the game was closed comes without another one', async () => {
  const { server, networkManager, world: closed } = await startGame();
  const Types = [AdvertType.AdvertTypeFloatGift];
  await closed.finish(networkManager.sendAsync(CMD.CMD_CLAIM_ADVERT_AWARDS_REQ, { Types }));
  const { game, world, popup, tap, bringGift } = await open({ server });
  const { account, dataManager, popupManager } = game;
  await bringGift();
  popupManager!.open(PopupId.FLOAT_GIFT);
  await tap((await popup<FloatGiftView>(PopupId.FLOAT_GIFT)).btnClaim.node);
  await tap((await popup<NoAdvertPop>(PopupId.NO_ADVERT_POP)).ticket.node);
  await world.pass(5);
  expect([account.wallet[PropertyType.Gold], dataManager.property.gold]).toEqual([45, 45]);
});

test('its cross sends the gift away and opens nothing', async () => {
  const { game, world, scene, tap, bringGift } = await open();
  const { eventMgr, floatGiftModule, popupManager } = game;
  eventMgr.emit(EVT.FIRST_ENTER_GAME);
  await bringGift();
  await world.pass(6);
  const gift = scene.findComponent(FloatGiftEntrance)!.node;
  await tap(gift.findComponent(ButtonFixed)!.node);
  await world.pass(1);
  expect(floatGiftModule.data.status).toBe(DEACTIVATED);
  expect([gift.active, popupManager!.getExistsPopup(PopupId.FLOAT_GIFT)]).toEqual([false, null]);
});

test('tapped on its way down it sinks on once its popup has closed, dragged it stays where it was put, and on the screen', async () => {
  const { game, world, scene, bringGift, delayPopups } = await open();
  const { eventMgr, popupManager } = game;
  eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, E_curView.Estate);
  await world.pass(3);
  await bringGift();
  const gift = scene.findComponent(FloatGiftEntrance)!.node;
  const at = () => Camera.of(gift)!.toScreen(gift.worldPosition);
  delayPopups(0.4); // in which somebody in a hurry taps again
  const look = async () => {
    for (let taps = 0; taps < 2; taps++) await world.tap(at());
    await world.pass(1);
    expect(popupManager!.isPopupExists(PopupId.FLOAT_GIFT)).toBe(true);
    popupManager!.closeById(PopupId.FLOAT_GIFT);
    await world.pass(6);
  };
  await world.pass(2);
  await look();
  expect([gift.x, gift.y]).toEqual([0, -550]);

  eventMgr.emit(EVT.FLOAT_GIFT_STATUS_CHANGED); // it comes again
  await world.pass(2);
  await world.drag(at(), { x: 200, y: 700 });
  const { x, y } = gift;
  expect(y).toBeGreaterThan(-550);
  await look();
  expect([gift.x, gift.y]).toEqual([x, y]);

  await world.drag(at(), { x: 2000, y: 700 }); // a mouse leaves the window
  expect(at().x).toBeLessThanOrEqual(screen.width);
});

test('on a board that fills the screen it covers neither the currencies nor the time for the next energy', async () => {
  const { game, world, scene, bringGift } = await open();
  await bringGift();
  await world.pass(6);
  const gift = scene.findComponent(FloatGiftEntrance)!.node;
  const box = gift.findComponents(Sprite).find(({ frame }) => frame === 'float_gift/box')!.node;
  const { timeTxt, powerBtn, crystalBtn } = game.propertyUI!;
  for (const { node } of [timeTxt, powerBtn, crystalBtn])
    expect(box.contains(node.worldPosition), node.name).toBe(false);
});

test('due while the estate hides its buttons, it sinks once they are back; hidden for a while, it returns with its time right', async () => {
  const { game, world, scene, bringGift } = await open();
  const { eventMgr, floatGiftModule } = game;
  eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, E_curView.Estate);
  await world.pass(3);
  eventMgr.emit(EVT.ESTATE_UI_HIDE);
  await bringGift();
  await world.pass(1);
  const gift = scene.findComponent(FloatGiftEntrance)!.node;
  expect(gift.active).toBe(false);
  eventMgr.emit(EVT.ESTATE_UI_SHOW);
  await world.pass(6);
  expect([gift.active, gift.x, gift.y]).toEqual([true, 0, -550]);

  eventMgr.emit(EVT.ESTATE_UI_HIDE);
  await world.pass(20);
  eventMgr.emit(EVT.ESTATE_UI_SHOW);
  expect(gift.findComponent(Label)!.text).toBe(Formatter.formatTimeStr(floatGiftModule.remainTime));
});

/** seconds from the moment at which the player hears of the gift */
test.each([
  ['goes on with its window', 'today', { endTime: 100 }, ACTIVATED, 100],
  ['waits after a window that ended meanwhile', 'today', { endTime: -100 }, DEACTIVATED, 1100],
  ['waits on', 'today', { nextStartTime: 50 }, DEACTIVATED, 50],
  ['comes at once on another day', 'yesterday', { nextStartTime: 50 }, ACTIVATED, 180],
])('after a restart the gift %s', async (_, day, window, status, next) => {
  const { account, dataManager, eventMgr, floatGiftModule, timeHolder, world } = await startGame();
  account.wallet[PropertyType.Star] = dataManager.property.star = 6;
  const heard = timeHolder.getTimeSec() + 30;
  const dateStr = day === 'today' ? new Date(timeHolder.getTime()).toLocaleDateString() : day;
  const times = Object.entries(window).map(([name, seconds]) => [name, heard + seconds]);
  world.storage.set('floatGiftInfo', JSON.stringify({ dateStr, ...Object.fromEntries(times) }));
  vi.spyOn(Math, 'random').mockReturnValue(0); // no longer than it must be
  eventMgr.emit(EVT.FIRST_ENTER_GAME);
  const { data } = floatGiftModule;
  await world.until(() => data.initialized, 40);
  expect(data.status).toBe(status);
  const change = status === ACTIVATED ? data.endTime : data.nextStartTime;
  expect(Math.abs(change - heard - next)).toBeLessThan(3);
});
