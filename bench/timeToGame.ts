import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { gameServer } from '../scripts/gameServer.ts';
import { openBrowser, Page } from '../test/browser/browser.ts';
import { passTutorial } from '../test/browser/logIn.ts';
import { buildRelease } from './buildRelease.ts';
import { serveRelease } from './serveRelease.ts';

/** A phone: a processor four times slower, and a line of 1.6 Mbit/s. */
const PHONE = {
  slower: 4,
  line: { offline: false, latency: 75, downloadThroughput: 200_000, uploadThroughput: 94_000 },
};
/** the least of several counts, since others use this machine as well */
const ROUNDS = 3;

interface Visit {
  /** seconds until the game's name and a moving bar are seen */
  bar: number;
  /** seconds until the player sees his game */
  game: number;
  kB: number;
  requests: number;
}

/** Opens the page and waits for what it shows at last, with two more frames, after which that is drawn. */
async function visit({ tab }: Page, address: string, shown: string): Promise<Visit> {
  const network = await tab.context().newCDPSession(tab);
  await network.send('Network.enable');
  let [bytes, requests] = [0, 0];
  network.on('Network.loadingFinished', ({ encodedDataLength }) => {
    bytes += encodedDataLength;
    if (encodedDataLength) requests++; // and not taken from the cache
  });
  await tab.goto(address, { waitUntil: 'commit' });
  await tab.waitForFunction(`document.body?.dataset.${shown}`, undefined, { timeout: 120_000 });
  const times = await tab.evaluate<{ bar: number; game: number }>(`new Promise((done) =>
    requestAnimationFrame(() => requestAnimationFrame((now) =>
      done({ bar: performance.getEntriesByName('first-contentful-paint')[0].startTime / 1000, game: now / 1000 }))))`);
  await network.detach();
  return { ...times, kB: Math.round(bytes / 1000), requests };
}

/**
 * Who comes: somebody new, who sees the film; or a player on the day after his first one, which begins in the estate,
 * after a release that replaced all files, or with those that the browser has kept.
 */
type Player = 'new' | 'returning' | 'again';

/** His first day, on a fast line. */
async function playBefore(page: Page, address: string, name: string, keepsFiles: boolean): Promise<void> {
  await passTutorial(name);
  await visit(page, address, 'view');
  await page.tab.waitForLoadState('networkidle');
  await page.tab.evaluate(`for (const key of Object.keys(localStorage))
    if (key.startsWith('last-login-date')) localStorage.removeItem(key)`);
  if (keepsFiles) return;
  const browser = await page.tab.context().newCDPSession(page.tab);
  await browser.send('Network.clearBrowserCache');
}

export function timeToGame(player: Player, phone: boolean) {
  return async () => {
    const folder = await mkdtemp(join(tmpdir(), 'time-'));
    const outDir = join(folder, 'release');
    const server = gameServer(join(folder, 'accounts'));
    await (server.config as () => Promise<void>)();
    await buildRelease(outDir);
    const pages = await serveRelease(outDir);
    const browser = await openBrowser();
    try {
      const visits: Visit[] = [];
      for (let round = 0; round < ROUNDS; round++) {
        const page = await Page.open(browser, 'about:blank');
        const name = `${player}${round}`;
        await page.tab.addInitScript(`prompt = () => '${name}'`);
        if (player !== 'new') await playBefore(page, pages.address, name, player === 'again');
        await page.tab.goto('about:blank');
        if (phone) {
          const device = await page.tab.context().newCDPSession(page.tab);
          await device.send('Emulation.setCPUThrottlingRate', { rate: PHONE.slower });
          await device.send('Network.enable');
          await device.send('Network.emulateNetworkConditions', PHONE.line);
        }
        visits.push(await visit(page, pages.address, player === 'new' ? 'scene' : 'view'));
        await page.tab.close();
      }
      const { game, bar, ...loaded } = visits.reduce((best, next) => (next.game < best.game ? next : best));
      return { value: game, unit: 's', bar: Number(bar.toFixed(2)), ...loaded };
    } finally {
      await browser.close();
      pages.close();
      await rm(folder, { recursive: true });
    }
  };
}
