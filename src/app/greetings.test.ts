import { expect, test } from 'vitest';
import { calendar } from '../../server/activities/calendar.ts';
import { GameServer } from '../../server/GameServer.ts';
import { passTutorial } from '../../server/guides/guides.ts';
import { E_curView } from '../core/E_curView.ts';
import { EVT } from '../core/EVT.ts';
import { PopupId } from '../core/PopupId.ts';
import { assets } from '../engine/assets/assets.ts';
import { platform } from '../engine/platform.ts';
import { PropertyType, UserGuidesType } from '../net/schema/enums.ts';
import { startGame } from './testing/startGame.ts';

const { ACT_BOARD_ANNOUNCE, NEW_FUN_UNLOCK_POP, STAR_LEVEL_UP } = PopupId;

test('whoever comes to the estate with a chest to open hears of an event and of a new feature after that', async () => {
  const server = new GameServer({ now: () => platform.now(), runOf: calendar(['memorial']) });
  passTutorial(server.accounts.ofPlayer('somebody')).wallet[PropertyType.Star] = 30;
  const game = await startGame({ server, knowsAll: true });
  const { dataManager, eventMgr, world } = game;
  const greetings = [STAR_LEVEL_UP, ACT_BOARD_ANNOUNCE, NEW_FUN_UNLOCK_POP];
  await assets.loadAll(['estate/estate_view_01', 'app/scenes/estate_ui', ...greetings]);
  const opened: string[] = [];
  eventMgr.on(EVT.ON_POPUP_OPENED, (id) => opened.push(id));
  dataManager.defaultEntryView = E_curView.Estate;
  dataManager.userInfo!.UserGuidesCompleted[UserGuidesType.GalleryUnlock] = false;
  game.moduleManager.funUnlockModule.doUnlockCheck(UserGuidesType.GalleryUnlock);
  await assets.openScene('Game');
  await world.until(() => opened.length);
  await world.pass(2);
  expect(opened).toEqual([STAR_LEVEL_UP]);
  await world.until(() => {
    for (const { popup } of game.popupManager!.openedPopupArr) popup?.close();
    return greetings.every((id) => opened.includes(id));
  });
});
