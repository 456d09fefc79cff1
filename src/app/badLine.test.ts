import { beforeEach, expect, test } from 'vitest';
import { opensAt } from '../../server/content/opensAt.ts';
import { Gift } from '../board/gifts/Gift.ts';
import { GiftControl } from '../board/gifts/GiftControl.ts';
import { E_curView } from '../core/E_curView.ts';
import { EVT } from '../core/EVT.ts';
import { PopupId } from '../core/PopupId.ts';
import { AssemblyEstateChapterInfo } from '../estate/assembly/AssemblyEstateChapterInfo.ts';
import type { AssemblyPanel } from '../estate/assembly/AssemblyPanel.ts';
import { build } from '../estate/flows/build.ts';
import { wear } from '../estate/flows/wear.ts';
import { DecorateSelectPanel } from '../estate/skins/DecorateSelectPanel.ts';
import { build as buildAtOnce } from '../estate/testing/build.ts';
import { CMD } from '../net/schema/CMD.ts';
import { PropertyType, ThingManualUnlockStatus, UserGuidesType } from '../net/schema/enums.ts';
import { errcode } from '../net/schema/errcode.ts';
import type { RedeemCodePop } from '../social/settings/RedeemCodePop.ts';
import { BoxReward } from '../wallet/box/BoxReward.ts';
import { FEATHER, POCKET } from './testing/kinds.ts';
import { openScene } from './testing/openScene.ts';

/** tasks of the first chapter */
const CHAPTER = 10;
/** seconds after which a lost answer was asked for again */
const RECOVERED = 18;
const HOURS = 5 * 3600;
const { Gold, Diamond, Crystal, Star } = PropertyType;

let scene: Awaited<ReturnType<typeof openScene>>;
const view = () => scene.game.estateManager.viewCtrl!;
const arch = () => scene.game.estateManager.getUnitStateById('arch')!;

/** Somebody who has built the first chapter, has gifts waiting and can pay for everything. */
beforeEach(async () => {
  scene = await openScene(PopupId.REDEEM_CODE, PopupId.ESTATE_ASSEMBLY, PopupId.STAR_LEVEL_UP, 'estate/estate_view_01');
  const { game, world, player } = scene;
  Object.assign(game.account.wallet, { [Crystal]: 5000, [Gold]: 5000 });
  await world.until(() => game.estateManager.dataReadyFlag.isDone);
  for (let i = 0; i < CHAPTER; i++) await buildAtOnce(game, game.estateManager.tasks.unlockedTasks[0]!);
  game.account.boards[0]!.gifts.push(POCKET, FEATHER);
  game.eventMgr.emit(EVT.REFRESH_BOARD_CACHE_THINGS, 0);
  await player.arrange({ 61: POCKET });
  leaveChests(0);
});

/** All chests that the stars have reached are empty, but for some. */
function leaveChests(left: number) {
  const { account, dataManager, propertyUI } = scene.game;
  const reached = dataManager.starAwards.filter(({ StarStage }) => StarStage <= dataManager.property.star);
  account.starStage = dataManager.starStage = reached.at(-1 - left)!.StarStage;
  account.answers.length = 0; // the same chest is claimed once more
  propertyUI!.updateNextStarStage();
}
async function open<Popup>(id: PopupId) {
  await scene.world.finish(scene.game.popupManager!.open(id));
  await scene.world.pass(2);
  return scene.game.popupManager!.getExistsPopup(id)!.popup as Popup;
}

/** What the player does, and the request that it makes. None waits for its end. */
const steps: [name: string, request: CMD, act: () => unknown][] = [
  [
    'gift',
    CMD.CMD_USE_CACHED_THING_TO_GRID_REQ,
    () => scene.tap(scene.scene.findComponent(Gift)!.node.children.at(-1)!.findComponent(GiftControl)!.node),
  ],
  [
    'code',
    CMD.CMD_CLAIM_REDEEM_CODE_REQ,
    async () => {
      const { edtCode, send } = await open<RedeemCodePop>(PopupId.REDEEM_CODE);
      edtCode.text = 'GARDEN';
      send.node.emit('click');
    },
  ],
  [
    'build',
    CMD.CMD_DO_ESTATE_TASK_REQ,
    async () => {
      scene.game.eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, E_curView.Estate);
      await scene.world.until(() => scene.game.estateManager.viewCtrl?._taskBubbles.length);
      await settle(); // a feature may be announced
      view().storyPlayer = null;
      build(view(), scene.game.estateManager.getCurTasks()[0]!);
    },
  ],
  [
    'star chest',
    CMD.CMD_GET_STAR_REWARD_REQ,
    () => {
      leaveChests(1);
      scene.game.propertyUI!.starProgress(0);
    },
  ],
  [
    'buying a skin',
    CMD.CMD_UPDATE_ESTATE_SKIN_REQ,
    () => scene.game.eventMgr.emit(EVT.ESTATE_UPGRADE_CONFIRM, [arch().getSkin(2)!, null]),
  ],
  ['wearing a skin', CMD.CMD_SET_ESTATE_SKIN_REQ, () => void wear(arch().getSkin(1)!)],
  [
    'chapter reward',
    CMD.CMD_GET_NEW_CHAPTER_REWARD_REQ,
    async () => {
      const { node } = await open<AssemblyPanel>(PopupId.ESTATE_ASSEMBLY);
      node.findComponent(AssemblyEstateChapterInfo)!.btnBox.node.emit('click');
    },
  ],
];

/** Taps away what waits for the player, until nothing does. */
async function settle() {
  const { effectLayer, gameManager, popupManager } = scene.game;
  const isBusy = () =>
    gameManager!.blockInput.active || view()?.isUpgrading || view()?.cameraCtrl.touchEnabled === false;
  for (let quiet = 0, left = 60; quiet < 3 && left > 0; left--) {
    await scene.world.pass(1);
    const chest = scene.scene.findComponents(BoxReward).some(({ hitSprite }) => hitSprite.activeInTree);
    const skins = scene.scene.findComponent(DecorateSelectPanel)?.node.active;
    const waits = effectLayer!.inPlayingRewardAni || chest || skins;
    quiet = waits || isBusy() ? 0 : quiet + 1;
    if (waits) await scene.world.tap({ x: 405, y: chest ? 720 : 1200 });
    else if (left % 5 === 0) popupManager!.closeById(PopupId.STAR_LEVEL_UP);
  }
  while (popupManager!.isAnyPopupExists()) {
    for (const { id } of [...popupManager!.openedPopupArr]) popupManager!.closeById(id);
    await scene.world.pass(1); // the next one may have waited
  }
}

/** What the player sees and what the server has; and that nothing is in the player's way. */
function bothSides() {
  const { account, dataManager, estateManager, effectLayer, gameManager, popupManager, propertyUI } = scene.game;
  const { cacheThings, gridsOnBoard } = dataManager.getBoardDataByID(0)!;
  const { cells, gifts } = account.boards[0]!;
  const cards = scene.scene.findComponent(Gift)!.node.findComponents(GiftControl);
  const units = account.estate.UnitStates.map(({ UnitId }) => estateManager.getUnitStateById(UnitId)!);
  const here = {
    board: gridsOnBoard.map(({ thing }) => thing?.id ?? 0),
    gifts: cacheThings,
    cards: dataManager.curView === E_curView.Merge && cards.map(({ thingId }) => thingId).reverse(),
    wallet: [Gold, Diamond, Crystal, Star].map((type) => dataManager.property.getProperty(type)),
    counters: propertyUI!.counters.map(({ number }) => number.shown),
    stage: dataManager.starStage,
    tasks: [...estateManager.tasks.completedTaskIds].map(Number),
    skins: units.map(({ curSkinId, skins }) => [curSkinId, skins.filter(({ curLevel }) => curLevel).length]),
    chapters: estateManager.curStageInfo!.regions.flatMap((region) => (region.isRewardClaimed ? region.regionId : [])),
    inTheWay: [gameManager!.blockInput.active, effectLayer!.inPlayingRewardAni, popupManager!.isAnyPopupExists()],
    canMove: view()?.cameraCtrl.touchEnabled !== false && !view()?.isUpgrading && !estateManager.isEstating,
  };
  const there: typeof here = {
    board: cells.map(({ Item }) => Item!.Id),
    gifts,
    cards: dataManager.curView === E_curView.Merge && gifts.slice(0, 3),
    wallet: [Gold, Diamond, Crystal, Star].map((type) => account.wallet[type]!),
    counters: propertyUI!.counters.map(({ type }) => account.wallet[type]!),
    stage: account.starStage,
    tasks: account.estate.CompletedTaskIds,
    skins: account.estate.UnitStates.map(({ CurSkinId, states }) => [CurSkinId, states.length]),
    chapters: account.claimedChapters[1] ?? [],
    inTheWay: [false, false, false],
    canMove: true,
  };
  return [here, there];
}

/** The next frame of a request, or of its answer, has another fate. */
function next(request: CMD, its: 'up' | 'down', fate: () => 'drop' | 'cut' | 'pass' | 'repeat') {
  const { line } = scene.game;
  line.fate = ({ Head }, way) => {
    if (way !== its || Head!.Cmd !== request + (way === 'up' ? 0 : 1)) return 'pass';
    line.fate = () => 'pass';
    return fate();
  };
}
/** The line breaks with the next frame of a kind that the server sends. */
function cutAt(told: CMD) {
  const { line } = scene.game;
  line.fate = ({ Head }, way) => {
    if (way === 'up' || Head!.Cmd !== told) return 'pass';
    line.fate = () => 'pass';
    return 'cut';
  };
}
function later(seconds: number, run: () => void) {
  scene.world.after(seconds * 1000, run);
}

test.each<[string, fault: (request: CMD) => void, away?: number]>([
  ['is lost', (request) => next(request, 'down', () => 'drop')],
  [
    'takes 8 s',
    (request) =>
      next(request, 'down', () => {
        scene.game.line.hold();
        later(8, () => scene.game.line.release());
        return 'pass';
      }),
  ],
  ['comes twice, as the request did', (request) => next(request, 'up', () => 'repeat')],
  ['is a refusal', (request) => scene.game.server.refuseNext(request, errcode.ERR_UPDATE_FAILED)],
  [
    'is lost with the line for 10 s',
    (request) =>
      next(request, 'down', () => {
        scene.game.line.refusing = true;
        later(10, () => {
          scene.game.line.refusing = false;
        });
        return 'cut';
      }),
  ],
  ['is lost while the player is away for hours', (request) => next(request, 'down', () => 'cut'), HOURS],
])('an answer that %s leaves a playable game, equal on both sides', async (_, fault, away) => {
  for (const [name, request, act] of steps) {
    fault(request);
    await act();
    if (away) await scene.player.leaveFor(away);
    await scene.world.pass(RECOVERED);
    await settle();
    const [here, there] = bothSides();
    expect({ after: name, ...here }).toEqual({ after: name, ...there });
  }
});

test('what was found, sent or offered is known also when the line broke as the server told of it', async () => {
  const { account, bookModule, dataManager, estateManager, giftPackManager, moduleManager } = scene.game;
  const { sevenGiftModule, unitAwardModule } = scene.game;
  const { player, world } = scene;
  const { length: gifts } = player.board.cacheThings;
  const OWL = 155;
  const CHAPTER_PACK = 701;
  const news: [told: CMD, happen: () => unknown, isKnown: () => unknown][] = [
    [
      CMD.CMD_THING_MANUAL_UPDATE_NOTIFY,
      () => player.merge(10, 11),
      () => bookModule.findThingInBookThing(FEATHER + 1)?.Status === ThingManualUnlockStatus.Unlocked,
    ],
    [
      CMD.CMD_GET_SIGNIN_REWARD_V2_RSP,
      () => {
        account.signIn = { end: 1e13, progress: 2, adProgress: 0, last: 0 }; // the third day brings a thing
        sevenGiftModule.progress = 2;
        sevenGiftModule.sendGetSevenGiftReq(false);
      },
      () => player.board.cacheThings.length > gifts,
    ],
    [
      CMD.CMD_MAIL_NOTIFY,
      () => {
        account.lettersSent = {};
        return buildAtOnce(scene.game, estateManager.tasks.unlockedTasks[0]!);
      },
      () => dataManager.hasNewMail,
    ],
    [
      CMD.CMD_CHAPTER_COMPLETED_RSP,
      () => unitAwardModule.sendChapterCompletedReq(1, 1),
      () => giftPackManager.get(CHAPTER_PACK)?.valid,
    ],
    [
      CMD.CMD_PRODUCER_PACK_TRIGGER_RSP,
      () => void moduleManager.buyProdModule.sendProducerPackTriggerReq(0, OWL),
      () => moduleManager.buyProdModule.data.length,
    ],
  ];
  await player.arrange({ 10: FEATHER, 11: FEATHER });
  account.wallet[Star] = opensAt.producerPacks;
  account.mails = [];
  dataManager.hasNewMail = false;
  const unknown: string[] = [];
  for (const [told, happen, isKnown] of news) {
    expect(isKnown(), CMD[told]).toBeFalsy();
    cutAt(told);
    await happen();
    await world.pass(RECOVERED);
    if (!isKnown()) unknown.push(CMD[told]);
  }
  expect(unknown).toEqual([]);
});

test('what was introduced over a line that broke is not introduced again', async () => {
  const { account, moduleManager } = scene.game;
  const { GalleryGuides } = UserGuidesType;
  next(CMD.CMD_USER_GUIDES_COMPLETED_REQ, 'up', () => 'cut');
  moduleManager.guideModule.sendComplete(GalleryGuides);
  await scene.world.pass(1);
  expect(account.guidesDone[GalleryGuides]).toBe(true);
});

test('a star chest whose answer got lost gives its gifts once, whatever was asked meanwhile', async () => {
  leaveChests(1);
  next(CMD.CMD_GET_STAR_REWARD_REQ, 'down', () => 'cut');
  scene.game.propertyUI!.starProgress(0);
  await scene.world.pass(2);
  scene.game.storeModule.sendGetCachedThing();
  await scene.world.pass(RECOVERED);
  await settle();
  const [here, there] = bothSides();
  expect(here!.gifts).toEqual(there!.gifts);
});

test('what a claim brings counts once when the gifts were asked for just before it, and both answers got lost', async () => {
  const { line, storeModule } = scene.game;
  const { node } = await open<AssemblyPanel>(PopupId.ESTATE_ASSEMBLY);
  const { length: before } = scene.game.account.boards[0]!.gifts;
  line.fate = ({ Head }, way) => {
    if (way === 'up') return 'pass';
    if (Head!.Cmd !== CMD.CMD_GET_NEW_CHAPTER_REWARD_RSP) return 'drop';
    line.fate = () => 'pass';
    return 'cut';
  };
  storeModule.sendGetCachedThing();
  node.findComponent(AssemblyEstateChapterInfo)!.btnBox.node.emit('click');
  await scene.world.pass(RECOVERED);
  await settle();
  const [here, there] = bothSides();
  expect(there!.gifts.length).toBeGreaterThan(before);
  expect(here!.gifts).toEqual(there!.gifts);
});
