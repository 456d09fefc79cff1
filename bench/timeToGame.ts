import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { gameServer } from '../scripts/gameServer.ts';
import { openBrowser, Page } from '../test/browser/browser.ts';
import { buildRelease } from './buildRelease.ts';
import { serveRelease } from './serveRelease.ts';

/** A phone: a processor four times slower, and a line of 1.6 Mbit/s. */
const PHONE = {
  slower: 4,
  line: { offline: false, latency: 75, downloadThroughput: 200_000, uploadThroughput: 94_000 },
};

/** From opening the page of a release to the game scene; the native layer's stand-in knows who plays. */
export function timeToGame(phone: boolean) {
  return async () => {
    const folder = await mkdtemp(join(tmpdir(), 'time-'));
    const outDir = join(folder, 'release');
    const server = gameServer(join(folder, 'accounts'));
    await (server.config as () => Promise<void>)();
    await buildRelease(outDir);
    const pages = await serveRelease(outDir);
    const browser = await openBrowser();
    try {
      const page = await Page.open(browser, 'about:blank');
      if (phone) {
        const device = await page.tab.context().newCDPSession(page.tab);
        await device.send('Emulation.setCPUThrottlingRate', { rate: PHONE.slower });
        await device.send('Network.enable');
        await device.send('Network.emulateNetworkConditions', PHONE.line);
      }
      const start = performance.now();
      await page.tab.goto(pages.address, { waitUntil: 'commit' });
      await page.value('document.body.dataset.scene');
      return { value: (performance.now() - start) / 1000, unit: 's' };
    } finally {
      await browser.close();
      pages.close();
      await rm(folder, { recursive: true });
    }
  };
}
