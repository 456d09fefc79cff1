import { expect, test } from 'vitest';
import { DAY } from '../../../server/days.ts';
import { GameServer } from '../../../server/GameServer.ts';
import { passTutorial } from '../../../server/guides/guides.ts';
import { startGame } from '../../app/testing/startGame.ts';
import { E_curView } from '../../core/E_curView.ts';
import { EVT } from '../../core/EVT.ts';
import { PopupId } from '../../core/PopupId.ts';
import { simulatedHost } from '../../devtools/outside/simulatedHost.ts';
import { openPage } from '../../devtools/testing/openPage.ts';
import { platform } from '../../engine/platform.ts';
import { BOARD_ID, PropertyType, WXSubscribeType } from '../../net/schema/enums.ts';
import { hasSystemMessages } from './templates.ts';

const [ACCEPT, REJECT] = [0, 1];
const { WXSubscribeTypeMail: MAIL, WXSubscribeTypeAct: ACT, WXSubscribeTypeVerUpdate: VERSION } = WXSubscribeType;

async function start(stars = 0) {
  const server = new GameServer({ now: () => platform.now() });
  passTutorial(server.accounts.ofPlayer('somebody')).wallet[PropertyType.Star] = stars;
  const page = openPage();
  const game = await startGame({ server, host: simulatedHost(() => 'somebody', page) });
  const { eventMgr, world, account } = game;
  /** how often the player is asked after an event */
  const tell = async (emit: () => void) => {
    emit();
    await world.pass(1);
    return page.asked.splice(0).length;
  };
  return {
    game,
    page,
    account,
    openMail: () => tell(() => eventMgr.emit(EVT.ON_WILL_OPEN_POPUP, PopupId.MAIL)),
    enter: () => tell(() => eventMgr.emit(EVT.FIRST_ENTER_GAME)),
    goTo: (board: BOARD_ID) => tell(() => eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, [E_curView.Merge, board])),
  };
}

test.each([
  ['2.32.0', false],
  ['2.32.1', true],
  ['2.40', true],
  ['2.4', false],
  ['3', true],
])('the runtime %s tells of new versions itself: %s', (version, expected) =>
  expect(hasSystemMessages(version)).toBe(expected),
);

test('a player who refuses is asked again on another day, one who accepts never, and the server hears of it', async () => {
  const { page, openMail, goTo, account, game } = await start();
  page.choices.push(REJECT, ACCEPT, ACCEPT);
  expect([await openMail(), await openMail()]).toEqual([1, 0]);
  expect([await goTo(BOARD_ID.MAIN), await goTo(BOARD_ID.MEMORIAL), await goTo(BOARD_ID.MAKEUP)]).toEqual([0, 1, 0]);
  expect(account.subscriptions).toEqual([ACT]);
  game.timeHolder.curTimestamp += DAY;
  expect([await openMail(), await openMail()]).toEqual([1, 0]);
  expect(account.subscriptions).toEqual([ACT, MAIL]);
});

test('new versions are offered once each, to players with some stars', async () => {
  const beginner = await start(9);
  beginner.page.answers.push(true);
  expect(await beginner.enter()).toBe(0);
  const grown = await start(10);
  grown.page.answers.push(true, true);
  grown.page.choices.push(ACCEPT);
  expect([await grown.enter(), await grown.enter()]).toEqual([1, 0]);
  expect(grown.account.subscriptions).toEqual([VERSION]);
});
