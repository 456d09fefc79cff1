import { expect, test } from 'vitest';
import type { AccountStore } from '../../server/Accounts.ts';
import { place } from '../../server/board/cells.ts';
import { tutorial } from '../../server/content/orders/orderChains.ts';
import { GameServer } from '../../server/GameServer.ts';
import { Player } from '../../server/testing/Player.ts';
import { CMD } from '../../src/net/schema/CMD.ts';
import { BOARD_ID, PropertyType, THING_STATUS, UserGuidesType } from '../../src/net/schema/enums.ts';
import { openBrowser, Page } from './browser.ts';
import { typeId } from './logIn.ts';
import { servePages } from './servePages.ts';

const OPEN_ID = 'builder';

/** The fountain stands, there are no crystals for the arch, and on the board lies what the first guest pays for. */
async function prepare(store: AccountStore) {
  const server = new GameServer({ store });
  const player = await Player.logIn(server, OPEN_ID);
  await player.ask(CMD.CMD_DO_ESTATE_TASK_REQ, { TaskId: '1001' });
  await player.ask(CMD.CMD_USER_GUIDES_COMPLETED_REQ, { GuidesType: UserGuidesType.BaseGuides });
  const account = server.accounts.ofPlayer(OPEN_ID);
  account.boards[BOARD_ID.MAIN]!.cells[31] = place(tutorial.orders[0]![0]!, THING_STATUS.NORMAL, 900);
  server.accounts.save(account);
  server.close();
  expect([account.wallet[PropertyType.Star], account.wallet[PropertyType.Crystal]]).toEqual([1, 0]);
}

/** Runs in the page with the game's services at hand. */
const inGame = (body: string) => `Promise.all([
  import('/src/core/services.ts'), import('/src/engine/Camera.ts'),
]).then(([{ services }, { Camera }]) => {
  const { dataManager, effectLayer, estateManager, gameManager, moduleManager, popupManager } = services;
  const at = (node) => node?.activeInTree && Camera.of(node).toScreen(node.worldPosition);
  const bubble = (id) => at(estateManager.viewCtrl?._taskBubbles.find(({ task }) => task.taskId === id)?.spIcon.node);
  const popup = (id) => popupManager?.openedPopupArr.find((open) => open.id === id && !open.isBusy)?.popup;
  return ${body};
})`;
const MIDDLE = { x: 405, y: 720 };

test('a guest pays for the next place, which a player builds by taps, and its stars open a chest', async () => {
  const pages = await servePages(true, prepare);
  const browser = await openBrowser();
  const page = await Page.open(browser, pages.address, { frame: 50 });
  /** Taps what a spot leads to, once it stands still. */
  async function tap(spot: string) {
    const find = () => page.value<{ x: number; y: number }>(inGame(spot));
    let [last, now] = [await find(), { x: 0, y: 0 }];
    while (Math.hypot(now.x - last.x, now.y - last.y) > 12) {
      await page.pass(300);
      [last, now] = [now, await find()];
    }
    await page.tap(now);
  }

  /** Taps on through a story, until the reward comes. */
  async function listen() {
    for (;;) {
      const now = await page.value(
        inGame(`effectLayer.inPlayingRewardAni ? 'reward' : gameManager.tachieUI.touchEmpty.active && 'talk'`),
      );
      if (now === 'reward') return;
      await page.tap(MIDDLE);
    }
  }

  await typeId(page, OPEN_ID);
  const arrives = (view: string) =>
    page.value(
      inGame(`dataManager.curView === '${view}' && popupManager?.views && !popupManager.views.anim.node.active`),
    );
  await arrives('estate');
  await tap('at(estateManager.viewCtrl.uiCtrl.btnGotoMerge.node)');
  await arrives('merge');
  await tap('at(moduleManager.orderModule.orders[0]?.linkNode?.commit.node)');
  await tap('at(moduleManager.orderModule.ctrl?.taskHandler?.taskBubble.node)');
  await arrives('estate');

  await tap(`bubble('1002')`);
  await tap(`at(popup('task_detail')?.btnBuy.node)`);
  await listen();
  await page.value(inGame(`effectLayer.node.findComponent('effect.CommonReward')?.canClaim`));
  await page.tap(MIDDLE);

  await page.value(inGame(`effectLayer.node.findComponent('effect.BoxReward')?.hitSprite.active`));
  await page.tap(MIDDLE);
  const skins = 'estateManager.viewCtrl.uiCtrl.decorateSelectPanel';
  await page.value(inGame(`${skins}?.node.active && !${skins}.isBusy && !!popup('star_level_up')`));
  await page.tap({ x: 405, y: 1200 }); // closes the chests
  await page.value(inGame('!popupManager.isAnyPopupExists()'));
  await page.pass(400); // or the next tap would count as the second of two
  await page.tap({ x: 405, y: 1200 }); // the arch stays as it is
  await page.value(inGame(`bubble('1003') && dataManager.starStage === 3`));
  // the guest paid 8 crystals, and the arch took 5
  expect(await page.tab.evaluate(inGame('[dataManager.property.star, dataManager.property.crystal]'))).toEqual([3, 3]);
  expect(page.errors).toEqual([]);
  await browser.close();
  await pages.close();
});
