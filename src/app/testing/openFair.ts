import { calendar } from '../../../server/activities/calendar.ts';
import { GameServer } from '../../../server/GameServer.ts';
import { passTutorial } from '../../../server/guides/guides.ts';
import { PopupId } from '../../core/PopupId.ts';
import { platform } from '../../engine/platform.ts';
import { CMD } from '../../net/schema/CMD.ts';
import { BOARD_ID, PropertyType, UniPropActType, UniPropType } from '../../net/schema/enums.ts';
import { BoardPlayer } from './BoardPlayer.ts';
import { openSceneOf } from './openScene.ts';
import { startGame } from './startGame.ts';

const { ACT_BOARD_ANNOUNCE, ACT_BOARD_RANK_POP, ACT_BOARD_RESULT_POP, ACT_BOARD_SCORE, ACT_BOARD_SHOP_POP } = PopupId;
const used = [
  'merge/act_board_merge_layer_1',
  'app/scenes/estate_ui',
  'estate/estate_view_01',
  ACT_BOARD_ANNOUNCE,
  ACT_BOARD_RANK_POP,
  ACT_BOARD_RESULT_POP,
  ACT_BOARD_SCORE,
  ACT_BOARD_SHOP_POP,
];

/** Somebody to whom nothing else is introduced comes in the first week's fair, or with what an earlier one left. */
export async function openFair(earlier: { score?: number } = {}) {
  const server = new GameServer({ now: () => platform.now(), runOf: calendar(['memorial']) });
  const account = passTutorial(server.accounts.ofPlayer('somebody'));
  if (earlier.score) {
    account.memorial = { run: { start: 0, end: 1 }, claimed: [] };
    account.goods[UniPropType.UniPropTypeAct] = { [UniPropActType.UniPropActTypeBoard1Score]: earlier.score };
  }
  const game = await startGame({ server, knowsAll: true });
  const opened = await openSceneOf(game, ...used);
  const fair = new BoardPlayer(game, BOARD_ID.MEMORIAL);
  if (!earlier.score) {
    // with the stars from the start, much else would open by itself
    game.account.wallet[PropertyType.Star] = 30;
    game.account.starStage = game.dataManager.starStage = 28; // and their chests have been opened
    await game.world.finish(game.networkManager.sendAsync(CMD.CMD_GET_CURRENT_PROPERTY_ITEM_REQ, {}));
    await game.world.finish(game.moduleManager.actBoardModule.loadSummary());
  }
  return { ...opened, fair };
}
