import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { services } from '../../core/services.ts';
import { assets } from '../../engine/assets/assets.ts';
import { SCENARIO } from '../../net/schema/configEnums.ts';
import { BOARD_ID } from '../../net/schema/enums.ts';
import type { ViewEntry } from '../../ui/views/ViewEntry.ts';

const SCENARIOS: { readonly [board: number]: SCENARIO } = {
  [BOARD_ID.MAIN]: SCENARIO.GO_MERGE,
  [BOARD_ID.MEMORIAL]: SCENARIO.ENTER_ACT_MERGE,
  [BOARD_ID.MAKEUP]: SCENARIO.ENTER_MAKEUP,
};

/** where the screen of an activity's board is; the makeup board has one for each look */
export function activityPath(boardId: BOARD_ID): string {
  const theme = boardId === BOARD_ID.MAKEUP ? services.moduleManager.actMakeupBoardModule.themeID : 0;
  return `merge/act_board_merge_layer_${boardId}${theme > 0 ? `_${theme}` : ''}`;
}

export const boardEntry: ViewEntry = {
  view: E_curView.Merge,
  files: () => [activityPath(services.dataManager.curBoardViewID)].filter((path) => assets.has(path)),
  setUp: () => services.moduleManager.mergeModule.setCurBoardAsync(services.dataManager.curBoardViewID),
  async raisePopups() {
    const { dataManager, popupManager, eventMgr } = services;
    if (!dataManager.shopSpecialData) await eventMgr.waitForEventAsync(EVT.SHOP_SHELF_UPDATED);
    await popupManager!.broker.arise(SCENARIOS[dataManager.curBoardViewID]!);
  },
  // what came meanwhile is shown now
  complete() {
    const { dataManager, eventMgr } = services;
    if (dataManager.getBoardDataByID(BOARD_ID.MAIN)?.cacheThingDelta.length)
      eventMgr.emit(EVT.GIFT_UPDATE, BOARD_ID.MAIN);
    if (dataManager.getCachedOrderRefresh().length) eventMgr.emit(EVT.ORDER_REFRESH);
  },
};
