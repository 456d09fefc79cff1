import { openBrowser, Page } from '../test/browser/browser.ts';
import { logIn } from '../test/browser/logIn.ts';
import { servePages } from '../test/browser/servePages.ts';

const SLOWER = 4;
/** of a way through the whole store in six seconds */
const FRAMES = 240;

/**
 * Script time on a phone from the tap to the whole store, and what 95 of 100 frames take at most while one scrolls
 * through it. What others do on this machine doesn't count.
 */
export async function popupOpen() {
  const pages = await servePages(true);
  const browser = await openBrowser();
  try {
    const page = await Page.open(browser, pages.address);
    await logIn(page);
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
    const value = (await spent('ScriptDuration')) - before;

    const frames: number[] = [];
    for (let i = 1; i <= FRAMES; i++) {
      const start = await spent('TaskDuration');
      await device.send('Runtime.evaluate', { expression: `scrollStore(${i / FRAMES})` });
      frames.push((await spent('TaskDuration')) - start);
    }
    const scrollingFrame = frames.sort((a, b) => a - b)[Math.floor(FRAMES * 0.95)]!;
    return { value, unit: 'ms', scrollingFrame: Number(scrollingFrame.toFixed(1)) };
  } finally {
    await browser.close();
    await pages.close();
  }
}
