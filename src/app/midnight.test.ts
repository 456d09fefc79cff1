import { beforeAll, expect, test } from 'vitest';
import { calendar } from '../../server/activities/calendar.ts';
import { PetSkin } from '../../server/content/collections/pets.ts';
import { floatingGift } from '../../server/content/store/adverts.ts';
import { monthCard } from '../../server/content/store/vip.ts';
import { midnightAfter, startOfDay } from '../../server/days.ts';
import { GameServer } from '../../server/GameServer.ts';
import { grow } from '../../server/testing/grow.ts';
import { Player } from '../../server/testing/Player.ts';
import { E_curView } from '../core/E_curView.ts';
import { EVT } from '../core/EVT.ts';
import { PopupId } from '../core/PopupId.ts';
import { frame } from '../engine/frame.ts';
import { World } from '../engine/headless/World.ts';
import { Label } from '../engine/Label.ts';
import type { Node } from '../engine/Node.ts';
import { platform } from '../engine/platform.ts';
import { Button } from '../engine/ui/Button.ts';
import { BaseEstateUIBtn } from '../estate/hud/BaseEstateUIBtn.ts';
import { EstateRightBtnGroup } from '../estate/hud/EstateRightBtnGroup.ts';
import { CMD } from '../net/schema/CMD.ts';
import { AdvertType } from '../net/schema/enums.ts';
import { views } from './assetLists.ts';
import { openSceneOf } from './testing/openScene.ts';
import { startGame } from './testing/startGame.ts';

/** popups to which other ways lead than a button of the estate */
const FURTHER = [
  PopupId.AD_ACTIVE,
  PopupId.BLIND_BOX,
  PopupId.DAILY_BONUS,
  PopupId.ENERGY_2,
  PopupId.GROWTH_FUND_POP,
  PopupId.ITEM_SUPPLY,
  PopupId.MAIL,
  PopupId.SHOP_SIMPLE,
  PopupId.STORE,
  PopupId.VIP_INFO,
];
/** a count-down, which goes on between two looks */
const TIME = /\d+(:\d\d)+|\d+时\d+分|\d+d \d+h/;

beforeAll(async () => {
  new World();
  await Promise.all(Object.keys(views).map((id) => /^(app|devtools)\//.test(id) || views[id]!())); // in real time
});

/** The texts, buttons and dots that are shown, each with its place. */
function shown(node: Node, above = ''): string[] {
  if (!node.active) return [];
  const place = `${above}/${node.name}`;
  const text = node.getComponent(Label)?.text.replace(TIME, 'some time');
  const isOne = text !== undefined || node.getComponent(Button) || node.name === 'red_dot';
  return [...(isOne ? [`${place} ${text ?? ''}`] : []), ...node.children.flatMap((child) => shown(child, place))];
}

/** Starts the game, and goes to the estate. */
async function start(server: GameServer, now: number, stored: Iterable<[string, string]> = []) {
  const opened = await openSceneOf(await startGame({ server, now, stored }), 'app/scenes/estate_ui');
  const { closeAll, game, scene, world } = opened;
  frame.rate = 10;
  await closeAll();
  async function goTo(view: E_curView) {
    game.eventMgr.emit(EVT.TRANSITION_OUT_AND_IN, view);
    await world.until(() => game.dataManager.curView === view);
    await world.pass(5);
    await closeAll();
  }
  await goTo(E_curView.Estate);
  await world.pass(100); // until the floating gift has looked whether it may come
  await closeAll();

  /** What stands on the board, on the estate, and in each popup to which that leads. */
  async function look(): Promise<string[]> {
    await goTo(E_curView.Merge);
    const { actBoardModule, actMakeupBoardModule, actTreasureModule, bingoModule } = game.moduleManager;
    const events = [actBoardModule, actMakeupBoardModule, actTreasureModule, bingoModule];
    const seen = [...events.map(({ isOnline }) => `${isOnline}`), ...shown(scene)];
    await goTo(E_curView.Estate);
    scene.findComponent(EstateRightBtnGroup)!.more.node.emit('click');
    await world.pass(1);
    seen.push(...shown(scene));
    const buttons = scene.findComponents(BaseEstateUIBtn).filter(({ node }) => node.activeInTree);
    for (const id of [...buttons.flatMap(({ popID }) => popID || []), ...FURTHER]) {
      game.popupManager!.open(id);
      await world.pass(2);
      seen.push(...game.popupManager!.openedPopupArr.flatMap(({ popup }) => (popup ? shown(popup.node) : [])));
      await closeAll();
    }
    return seen;
  }
  return { ...opened, look };
}

/** Somebody who has had what the day brings. */
async function playedToday(server: GameServer): Promise<void> {
  const account = await grow(server, 'somebody', 40);
  account.lettersSent['letter.welcome'] = midnightAfter(platform.now(), -1); // the next one comes after two days
  const player = await Player.logIn(server);
  for (let type = AdvertType.AdvertTypePower; type <= AdvertType.AdvertTypeCardBoxShop; type++)
    await player.ask(CMD.CMD_CLAIM_ADVERT_AWARDS_REQ, { Types: [type] });
  await player.ask(CMD.CMD_QUICK_PAY_EXCHANGE_REQ);
  await player.ask(CMD.CMD_CHECK_SIGNIN_REWARD_INFO_REQ);
  await player.ask(CMD.CMD_GET_SIGNIN_REWARD_V2_REQ, { Progress: 1 });
  await player.ask(CMD.CMD_BUY_DAILY_GOODS_REQ, { ConfigID: 1 });
  const { ValuablesItems } = await player.ask(CMD.CMD_GET_MALL_VALUABLES_REQ);
  await player.ask(CMD.CMD_BUY_MALL_VALUABLES_REQ, { ThingIDs: [ValuablesItems[0].ThingID] });
  account.advertDay.floatingGifts = floatingGift.times;
  for (const mail of account.mails) mail.read = mail.received = true;
  // both bring something each day
  account.petSkin = PetSkin.Wizard;
  account.cards[monthCard.id] = { end: midnightAfter(platform.now(), 20), claimed: startOfDay(platform.now()) };
  player.socket.close();
}

test.each([
  ['of an event', '2026-01-29', 0],
  ['on which the treasure hunt begins', '2026-01-12', 0],
  ['on which the makeup board begins', '2026-01-19', 0],
  ['on which the bingo begins', '2026-01-26', 0],
  ['that the game sleeps through, and on which a season begins', '2026-02-02', 3 * 3600],
])('after a night %s, an open game shows what a fresh start does', async (_, day, sleep) => {
  const midnight = new Date(`${day} 00:00`).getTime();
  const evening = new World({ now: midnight - 300_000 }); // gives the server its clock
  const server = new GameServer({ now: () => platform.now(), runOf: calendar() });
  await playedToday(server);
  const { game, look, tapAway, world } = await start(server, evening.now());
  await look();
  const stored = [...world.storage.entries];
  const asked: string[] = [];
  game.line.fate = ({ Head, Body }, way) => {
    if (way === 'up' && Head!.Cmd !== CMD.CMD_KEEP_ALIVE_REQ) asked.push(`${CMD[Head!.Cmd]} ${Body}`);
    return 'pass';
  };
  if (sleep) world.sleep(sleep);
  else await world.pass((midnight - world.now()) / 1000);
  await world.pass(10);
  // after a sleep a season ends in the same moment, and asks as well
  if (!sleep) expect(asked).toEqual([...new Set(asked)]);
  while (await tapAway()) await world.pass(1); // the card's award

  const there = await look();
  const fresh = await start(server, world.now(), stored);
  expect(there).toEqual(await fresh.look());
});

test('an event that begins at another hour is found within the next one', async () => {
  const morning = new World({ now: new Date('2026-01-06 10:30').getTime() });
  const noon = new Date('2026-01-06 12:00').getTime();
  const runOf = calendar(['memorial']);
  const server = new GameServer({
    now: () => platform.now(),
    runOf: (event, now) => (now < noon ? null : runOf(event, now)),
  });
  await grow(server, 'somebody', 40);
  const { game, world } = await start(server, morning.now());
  const { actBoardModule } = game.moduleManager;
  expect(actBoardModule.isOnline).toBe(false);
  world.sleep((noon - world.now()) / 1000 + 60);
  world.sleep(3600);
  await world.pass(5);
  expect(actBoardModule.isOnline).toBe(true);
});
