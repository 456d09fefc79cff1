import type { Browser } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { openBrowser, Page } from './browser.ts';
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

test('a player logs in and comes to the board', async () => {
  const page = await Page.open(browser, pages.address, 720);
  await page.value('document.body.dataset.ready');
  await page.tap({ x: 405, y: 610 });
  await page.tab.keyboard.type('somebody');
  await page.tap({ x: 405, y: 343 });
  await page.value(`document.body.dataset.scene === 'Game'`);
  await page.tab.waitForTimeout(1500); // the curtain opens
  await page.tap({ x: 405, y: 205 });
  await page.value(`document.body.dataset.view === 'merge'`);
  expect(page.errors).toEqual([]);
  await page.tab.close();
});
