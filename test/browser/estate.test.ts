import { expect, test } from 'vitest';
import { openBrowser, Page } from './browser.ts';
import { typeId } from './logIn.ts';
import { servePages } from './servePages.ts';

/** Runs in the page with the game's services at hand. */
const inGame = (body: string) => `Promise.all([
  import('/src/core/services.ts'), import('/src/engine/Camera.ts'),
]).then(([{ services }, { Camera }]) => {
  const { dataManager, effectLayer, estateManager, gameManager, popupManager } = services;
  const at = (node) => node && Camera.of(node).toScreen(node.worldPosition);
  const bubble = (id) => at(estateManager.viewCtrl?._taskBubbles.find(({ task }) => task.taskId === id)?.spIcon.node);
  const popup = (id) => popupManager?.openedPopupArr.find((open) => open.id === id && !open.isBusy)?.popup;
  return ${body};
})`;
const MIDDLE = { x: 405, y: 720 };

test('a player builds the first places by taps, and their stars open a chest', async () => {
  const pages = await servePages(true);
  const browser = await openBrowser();
  const page = await Page.open(browser, pages.address);
  /** Taps what a spot leads to, once the camera stands still. */
  async function tap(spot: string) {
    const find = () => page.value<{ x: number; y: number }>(inGame(spot));
    let [last, now] = [await find(), { x: 0, y: 0 }];
    while (Math.hypot(now.x - last.x, now.y - last.y) > 12) {
      await page.tab.waitForTimeout(300);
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

  await typeId(page, 'builder');
  await page.value(inGame(`popupManager?.views && !popupManager.views.anim.node.active && bubble('1001')`));
  await tap(`bubble('1001')`);
  await listen();
  await page.tab.waitForTimeout(1500); // the panel takes taps once all of it is there
  await page.tap(MIDDLE);

  await page.value(inGame(`bubble('1002') && (dataManager.property.increaseProperty(1, 5), true)`));
  await page.value(inGame('dataManager.property.crystal === 5'));
  await tap(`bubble('1002')`);
  await tap(`at(popup('task_detail')?.btnBuy.node)`);
  await listen();
  await page.tab.waitForTimeout(1500);
  await page.tap(MIDDLE);

  await page.value(inGame(`effectLayer.node.findComponent('effect.BoxReward')?.hitSprite.active`));
  await page.tap(MIDDLE);
  await page.value(inGame('estateManager.viewCtrl.uiCtrl.decorateSelectPanel?.node.active'));
  await page.tab.waitForTimeout(1000);
  await page.tap({ x: 405, y: 1200 }); // closes the chests
  await page.tab.waitForTimeout(1000);
  await page.tap({ x: 405, y: 1200 }); // the arch stays as it is
  await page.value(inGame(`bubble('1003') && dataManager.starStage === 3`));
  expect(await page.tab.evaluate(inGame('[dataManager.property.star, dataManager.property.crystal]'))).toEqual([3, 0]);
  expect(page.errors).toEqual([]);
  await browser.close();
  await pages.close();
});
