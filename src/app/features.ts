import { boardEntry } from '../board/screen/boardEntry.ts';
import type { OrderNeighbour } from '../board/screen/MergeLayer.ts';
import { isBuilding } from '../core/attention.ts';
import { E_curView } from '../core/E_curView.ts';
import { EVT } from '../core/EVT.ts';
import { PopupId } from '../core/PopupId.ts';
import { services } from '../core/services.ts';
import { stagePath } from '../estate/stage/EstateLoader.ts';
import { CMD } from '../net/schema/CMD.ts';
import { SCENARIO } from '../net/schema/configEnums.ts';
import { BOARD_ID } from '../net/schema/enums.ts';
import type { FirstSight, ViewEntry } from '../ui/views/ViewEntry.ts';

// What features tell the framework. Each adds its own line; what takes more than that stands in its room.

/** In the estate, the chests of stars that came when the game was closed before they opened. */
async function openReachedChests(): Promise<void> {
  const { dataManager, propertyUI } = services;
  const { star } = dataManager.property;
  if (dataManager.curView !== E_curView.Estate || isBuilding()) return; // it tells its story first
  await propertyUI?.tweenStarNum(star, star);
}

export const viewEntries: readonly ViewEntry[] = [
  boardEntry,
  { view: E_curView.Estate, prepare: () => services.unitAwardModule.openWaiting() },
  {
    view: E_curView.Estate,
    files: () => {
      const { curStageId, loadedStageId } = services.estateManager;
      return loadedStageId ? [] : [stagePath(curStageId)];
    },
    ready: () => services.estateTextureLoader.waitHighPriorityDone(),
    async raisePopups() {
      await openReachedChests();
      const { dataManager, popupManager } = services;
      if (!dataManager.isToEstateClicked) return;
      dataManager.isToEstateClicked = false;
      await popupManager!.broker.arise(SCENARIO.ENTER_BUILD);
    },
  },
  {
    view: E_curView.ActTreasure,
    popup: PopupId.ACT_TREASURE_VIEW,
    setUp: () => services.moduleManager.actTreasureModule.openActTreasureView(),
  },
  {
    view: E_curView.RoleDress,
    popup: PopupId.ROLE_DRESS_VIEW,
    setUp: () => services.moduleManager.roleDressModule.openView(),
  },
  { view: E_curView.DJ, setUp: async () => services.djModule.view?.prepare() },
];

export const firstSight: FirstSight = {
  introductions: [
    () => services.popupManager!.preload(PopupId.GUIDE, true),
    () => services.cgCtrl.open(services.effectLayer!.node),
  ],
  preloaded: [PopupId.REFRESH_CONFIRM, PopupId.ACT_TREASURE_GUIDE_PANEL, PopupId.INVITE],
  greetings: [
    async () => {
      await openReachedChests();
      await services.popupManager!.broker.arise(SCENARIO.LOGIN);
    },
    () => services.popupManager!.preload(PopupId.STORE),
    () => services.energyModule.sendGetQuickPayInfoReq(),
  ],
};

export const orderNeighbours: readonly OrderNeighbour[] = [
  {
    width: 110,
    isLeft: true,
    isShown: () => !!services.dataManager.getBoardDataByID(BOARD_ID.MAIN)?.cacheThings.length,
  },
  {
    width: 195,
    isOnline: () => services.moduleManager.actTreasureModule.isOnline,
    isShown: () => !!services.moduleManager.actTreasureModule.curTaskOrder,
    changed: [EVT.ACT_TREASURE_STATUS_CHANGED],
  },
  {
    width: 120,
    isInFront: true,
    isOnline() {
      const { actBoardModule, actMakeupBoardModule } = services.moduleManager;
      return actBoardModule.isOnline || actMakeupBoardModule.isOnline;
    },
    changed: [EVT.ACT_BOARD_STATUS_CHANGED, EVT.ACT_MAKEUP_BOARD_STATUS_CHANGED],
  },
  {
    width: 144,
    isOnline() {
      const { isOnline, isNewbie } = services.moduleManager.bingoModule;
      return isOnline && !isNewbie;
    },
    changed: [EVT.BINGO_SUMMARY_CHANGED],
  },
];

const ask = (command: Parameters<typeof services.networkManager.send>[0]) => () =>
  services.networkManager.send(command, {});

/** what there is anew each day */
const everyDay: readonly (() => void)[] = [
  ask(CMD.CMD_GET_RECOVERY_POWER_REQ),
  ask(CMD.CMD_GET_PASS_INFO_REQ),
  () => services.networkManager.send(CMD.CMD_GET_MAIL_LIST_REQ, { limit: 100, offset: 0 }),
  () => services.sevenGiftModule.sendGetSevenGiftsInfoReq(),
];

/** What is asked for as soon as the player's record is there, in this order. */
export const afterLogin: readonly (() => void)[] = [
  ask(CMD.CMD_GET_CACHED_THINGS_REQ),
  ...everyDay,
  () => services.storeModule.sendGetShopGoodsInfoReq(),
  ask(CMD.CMD_PRD_FREE_RESTORE_STATUS_REQ),
  () => services.tableManager.loadOwn('ScenarioPopCtrl'), // or it would come after the first popups are due
];

/** What is asked for once an hour, since the server may let an event begin at any. */
export const everyHour: readonly (() => void)[] = [
  () => services.moduleManager.actBoardModule.lookForNext(),
  () => services.moduleManager.actMakeupBoardModule.lookForNext(),
  () => services.moduleManager.actTreasureModule.lookForNext(),
  () => services.moduleManager.bingoModule.lookForNext(),
  () => services.gameManager?.jigsawModule.lookForNext(),
];

/**
 * What is asked for when a day begins while the game is open. Packs, shelves, blind boxes and the adverts' collection aren't
 * here: the server tells when theirs end, and they ask by themselves.
 */
export const atMidnight: readonly (() => void)[] = [
  ...everyDay,
  ...everyHour,
  () => services.storeModule.askWhatIsSold(),
  () => services.energyModule.sendGetQuickPayInfoReq(),
  () => services.adManager.initialize(),
  () => services.floatGiftModule.fetch(),
  () => services.moduleManager.vipModule.sendGetVipInfoReq(true),
  () => services.moduleManager.growthFundModule.remind(),
  () => services.moduleManager.bingoModule.whenDayBegins(),
  () => services.gameManager?.jigsawModule.whenDayBegins(),
];

/** The packs of which the reward panel tells nothing, since their features show what they bring. */
export const selfShownPacks: readonly (() => readonly number[])[] = [
  () => [services.passportManager.PASSPORT_PACK_ID],
  () => {
    const { actMakeupBoardModule, growthFundModule, wishingBottleModule } = services.moduleManager;
    const { MAKE_UP_PASSPORT_FST, MAKE_UP_PASSPORT_SEC } = actMakeupBoardModule;
    return [MAKE_UP_PASSPORT_FST, MAKE_UP_PASSPORT_SEC, growthFundModule.giftPackId, wishingBottleModule.giftPackId];
  },
];
