import type { Browser } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { openBrowser, Page } from './browser.ts';
import { logIn } from './logIn.ts';
import { servePages } from './servePages.ts';

let browser: Browser;
let pages: Awaited<ReturnType<typeof servePages>>;

beforeAll(async () => {
  browser = await openBrowser();
  pages = await servePages(true);
});
afterAll(async () => {
  await browser?.close();
  await pages?.close();
});

test('the development page shows its scene and answers a tap and a drag', async () => {
  const page = await Page.open(browser, `${pages.address}dev.html`, 720);
  await page.value('document.body.dataset.ready');
  const clicks = `scene.findComponent('Button').node.find('clicks').getComponent('Label').text`;
  expect(await page.value(clicks)).toBe('0');
  await page.tap({ x: 450, y: 320 });
  await page.value(`${clicks} === '1'`);

  const list = `scene.findComponent('ScrollView')`;
  await page.drag({ x: 405, y: 500 }, { x: 405, y: 800 });
  await page.value(`${list}.offset.y > 250`);
  expect(page.errors).toEqual([]);
  await page.tab.close();
});

/** The kinds on the main board: as the page has them, or as the server sent them at the login. */
const board = (page: Page, list: 'gridsOnBoard' | 'csGrids') =>
  page.tab.evaluate<number[]>(`import('/src/core/services.ts').then(({ services }) =>
    services.dataManager.getBoardDataByID(0).${list}.map(({ thing, Item }) => (thing ?? { id: Item?.Id ?? 0 }).id))`);

test('a player logs in and plays the first moves; the server holds the same board', async () => {
  const page = await Page.open(browser, pages.address, 720);
  await logIn(page);
  expect(page.errors).toEqual([]);
  const cells = await page.tab.evaluate<{ x: number; y: number }[]>(`import('/src/core/services.ts').then(
    ({ services }) => services.dataManager.getBoardDataByID(0).gridsOnBoard.map(({ gridCtrl }) => {
      const { x, y } = gridCtrl.worldPosition;
      return { x: x + 405, y: y + 720 };
    }))`);
  // merge to a producer, tap it twice, and merge what came out
  for (const [from, to] of [[31, 32], [30, 32], [32, 39], [39], [39], [31, 24], [24, 37]] as const) {
    await (to === undefined ? page.tap(cells[from]!) : page.drag(cells[from]!, cells[to]!));
    await page.tab.waitForTimeout(700);
  }
  const played = await board(page, 'gridsOnBoard');
  expect([30, 31, 32, 24, 37, 39].map((cell) => played[cell])).toEqual([0, 0, 34, 0, 33, 24]);
  await page.tab.waitForTimeout(1500); // until the last steps have been sent
  await page.tab.close();

  const later = await Page.open(browser, pages.address, 720);
  await logIn(later);
  expect(await board(later, 'csGrids')).toEqual(played);
  expect(await board(later, 'gridsOnBoard')).toEqual(played);
  expect(later.errors).toEqual([]);
  await later.tab.close();
});
