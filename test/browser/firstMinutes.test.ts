import { expect, test } from 'vitest';
import { openBrowser, Page } from './browser.ts';
import { servePages } from './servePages.ts';

/** What phones that end with iOS 15 lack of what may be used elsewhere; the page brings what the game needs of it. */
const LACKING = `
  for (const name of ['toSorted', 'toReversed', 'toSpliced', 'with']) delete Array.prototype[name];
  for (const name of ['timeout', 'any']) delete AbortSignal[name];
  delete Promise.withResolvers;
  delete Object.groupBy;
  delete Map.groupBy;
  delete window.Iterator.prototype.map;
`;

test('somebody new gets from the film through the tutorial and the first build to the sign-in, the bag and the shop', async () => {
  const pages = await servePages(true);
  const browser = await openBrowser();
  const page = await Page.open(browser, 'about:blank', { size: [216, 384], frame: 100 });
  await page.tab.addInitScript(LACKING);
  await page.tab.goto(`${pages.address}?play`);
  await page.value(`import('/src/core/services.ts').then(({ services }) => services.autoMaticTestCtrl?.hasEnded)`, 500);
  expect(page.errors).toEqual([]);
  await browser.close();
  await pages.close();
});
