import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { BOARD_ID, PropertyType } from '../../net/schema/enums.ts';
import { BoardPlayer } from './BoardPlayer.ts';
import { openPayments } from './openPayments.ts';
import { openSceneOf } from './openScene.ts';
import { startGame } from './startGame.ts';

const used = [
  ...[1, 2, 3].flatMap((look) => [`merge/act_board_merge_layer_2_${look}`, `make_up_passport_pop_${look}`]),
  'app/scenes/estate_ui',
  'estate/estate_view_01',
  PopupId.ACT_MAKEUP_BOARD_RESULT_POP,
  PopupId.MAKE_UP_PASSPORT_LEVEL_UP_POP,
];

/** Somebody to whom nothing else is introduced stands at the makeup board. */
export async function openMakeup() {
  const game = await startGame({ events: ['makeup'], knowsAll: true });
  openPayments(game, () => 'pay');
  const { account, dataManager, eventMgr, networkManager, world } = game;
  const opened = await openSceneOf(game, ...used);
  account.wallet[PropertyType.Star] = 30;
  account.starStage = dataManager.starStage = 28;
  await world.finish(networkManager.sendAsync(CMD.CMD_GET_CURRENT_PROPERTY_ITEM_REQ, {}));
  await world.finish(game.moduleManager.actMakeupBoardModule.loadSummary());
  eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, [E_curView.Merge, BOARD_ID.MAKEUP]);
  await world.pass(5);
  return { ...opened, board: new BoardPlayer(game, BOARD_ID.MAKEUP) };
}
