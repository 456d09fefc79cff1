import { expect, test } from 'vitest';
import { openBrowser, Page } from './browser.ts';
import { servePages } from './servePages.ts';

test('somebody new gets from the film through the tutorial and the first build to the sign-in, the bag and the shop', async () => {
  const pages = await servePages(true);
  const browser = await openBrowser();
  const page = await Page.open(browser, `${pages.address}?play`, { size: [216, 384], frame: 100 });
  await page.value(`import('/src/core/services.ts').then(({ services }) => services.autoMaticTestCtrl?.hasEnded)`, 500);
  expect(page.errors).toEqual([]);
  await browser.close();
  await pages.close();
});
