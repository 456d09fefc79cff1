import { E_curView } from '../../core/E_curView.ts';
import { PopupId } from '../../core/PopupId.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { PropertyType, UserGuidesType } from '../../net/schema/enums.ts';
import { HUT, POCKET } from './kinds.ts';
import { openSceneOf } from './openScene.ts';
import { startGame } from './startGame.ts';

/** Somebody who makes things for tasks is at the board while the treasure hunt is on; he knows it unless it is said. */
export async function openHunt(used: readonly PopupId[] = [], isKnown = true) {
  const game = await startGame({ events: ['treasure'], knowsAll: true });
  const { account, dataManager, moduleManager, networkManager, world } = game;
  dataManager.userInfo!.UserGuidesCompleted[UserGuidesType.ActTreasureGuides] = isKnown;
  const opened = await openSceneOf(game, PopupId.ACT_TREASURE_VIEW, 'app/scenes/treasure_room', ...used);
  account.wallet[PropertyType.Star] = 30;
  await world.finish(networkManager.sendAsync(CMD.CMD_GET_CURRENT_PROPERTY_ITEM_REQ, {}));
  await opened.player.arrange({ 50: POCKET, 51: HUT });
  await world.finish(moduleManager.actTreasureModule.loadSummary());
  const enter = async () => {
    moduleManager.actTreasureModule.enterActTreasureView();
    await world.until(() => dataManager.curView === E_curView.ActTreasure);
    await world.pass(2);
  };
  return { ...opened, enter };
}
