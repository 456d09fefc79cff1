import type { Browser } from 'playwright-core';
import { openBrowser, Page } from '../test/browser/browser.ts';
import { logIn } from '../test/browser/logIn.ts';
import { servePages } from '../test/browser/servePages.ts';

const SLOWER = 4;
/** of a way through the whole store in six seconds */
const FRAMES = 240;
const ROUNDS = 3;

/** One player's first visit to the store. */
async function visit(browser: Browser, address: string, player: string) {
  const page = await Page.open(browser, address);
  await logIn(page, player);
  const call = <T>(name: string) =>
    page.tab.evaluate<T>(`import('/bench/popupOpenPage.ts').then((page) => page.${name}())`);
  const shop = await call<{ x: number; y: number }>('findShop');
  const device = await page.tab.context().newCDPSession(page.tab);
  await device.send('Performance.enable', { timeDomain: 'threadTicks' });
  await device.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
  const spent = async (kind: 'ScriptDuration' | 'TaskDuration') => {
    const { metrics } = await device.send('Performance.getMetrics');
    return 1000 * metrics.find(({ name }) => name === kind)!.value;
  };

  const before = await spent('ScriptDuration');
  await page.tap(shop);
  await call('storeOpened');
  const opening = (await spent('ScriptDuration')) - before;

  const frames: number[] = [];
  for (let i = 1; i <= FRAMES; i++) {
    const start = await spent('TaskDuration');
    await device.send('Runtime.evaluate', { expression: `scrollStore(${i / FRAMES})` });
    frames.push((await spent('TaskDuration')) - start);
  }
  await page.tab.close();
  return { opening, frame: frames.sort((a, b) => a - b)[Math.floor(FRAMES * 0.95)]! };
}

/**
 * Script time on a phone from the tap to the whole store, and what 95 of 100 frames take at most while one scrolls
 * through it: the best of several visits, since others use this machine as well.
 */
export async function popupOpen() {
  const pages = await servePages(true);
  const browser = await openBrowser();
  try {
    const visits: Awaited<ReturnType<typeof visit>>[] = [];
    for (let round = 0; round < ROUNDS; round++) visits.push(await visit(browser, pages.address, `customer${round}`));
    const best = (of: 'opening' | 'frame') => Math.min(...visits.map((visit) => visit[of]));
    return { value: best('opening'), unit: 'ms', scrollingFrame: Number(best('frame').toFixed(1)) };
  } finally {
    await browser.close();
    await pages.close();
  }
}
