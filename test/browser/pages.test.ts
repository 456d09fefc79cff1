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

test('the development page shows its scene without complaint', async () => {
  const page = await Page.open(browser, `${pages.address}dev.html`, 720);
  await page.value('document.body.dataset.ready');
  await page.tab.waitForTimeout(1000);
  expect(page.errors).toEqual([]);
});
