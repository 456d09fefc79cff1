import { openBrowser, Page } from '../test/browser/browser.ts';
import { servePages } from '../test/browser/servePages.ts';

/** Script time of a frame of a board in our engine, against the same board in bare pixi. */
export async function engineFrame() {
  const pages = await servePages(false);
  const browser = await openBrowser();
  try {
    const page = await Page.open(browser, `${pages.address}bench/engineFrame.html`);
    const { engine, pixi } = await page.value<{ engine: number; pixi: number }>('window.result', 180);
    return { value: engine / pixi, unit: 'times bare pixi', engine, pixi };
  } finally {
    await browser.close();
    await pages.close();
  }
}
