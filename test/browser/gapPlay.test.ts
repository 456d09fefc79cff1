import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { build } from 'vite';
import { afterAll, expect, test } from 'vitest';
import { serveRelease } from '../../bench/serveRelease.ts';
import { listen } from '../../server/main.ts';
import { openBrowser, Page } from './browser.ts';
import { openLine } from './openLine.ts';

// milliseconds of the game's clock
const GAP = 5000;
/** after which the first view won't come any more, and after which a game won't end */
const PATIENCE = 60_000;
const LIMIT = 400_000;
/** games of the long form, over which all files are spread: GAMES=1000 gives each its own */
const GAMES = Number(process.env.GAMES ?? 24);

/** the program's first file alone may need another try, for which the page has a button */
const FIRST = '/assets/index-';

const folder = mkdtempSync(join(tmpdir(), 'gaps-'));
let served: ReturnType<typeof serve> | undefined;
afterAll(async () => {
  await (await served)?.close();
  rmSync(folder, { recursive: true });
});

/** A release that can play by itself, as it's no build for production, and its game server. */
async function serve() {
  const outDir = join(folder, 'release');
  const game = await listen(0, { folder, development: true });
  process.env.VITE_SERVER = `http://127.0.0.1:${game.port}`;
  await build({ logLevel: 'error', build: { outDir } });
  const pages = await serveRelease(outDir);
  const close = () => {
    pages.close();
    return game.stop();
  };
  return { address: pages.address, close };
}

/** How a game ended, once it has. A page offers another try also while a slow line still brings the program. */
const END = `(() => {
  if (performance.now() > ${PATIENCE} && !document.getElementById('again').hidden) return 'the page offers another try';
  const { autoMaticTestCtrl, popupManager } = window.services ?? {};
  if (autoMaticTestCtrl?.hasEnded) return 'well';
  const popups = popupManager?.openedPopupArr.map(({ id }) => id) ?? [];
  if (popups.includes('refresh_confirm')) return 'the game asks for a restart';
  return performance.now() > ${LIMIT} && 'stuck, with the popups ' + popups;
})()`;

/** The places of all that is shown, with a mark at those that have their picture. */
const SHOWN = `(() => {
  const shown = new Set();
  const look = (node) => {
    if (/^(tachie|audio_channel_)/.test(node.name)) return; // who has spoken stays, beside the screen, and so does what was heard
    const isDrawn = node.view?.arts.some(({ container }) => container.texture && container.texture.label !== 'EMPTY');
    shown.add(node.path + (isDrawn ? ' with its picture' : ''));
    for (const child of node.children) if (child.active) look(child);
  };
  let top = services.effectLayer.node;
  while (top.parent) top = top.parent;
  look(top);
  return [...shown];
})()`;

/** Plays the first minutes, with a gap in the line when each of these files is first asked for. */
async function play(...losses: string[]) {
  served ??= serve();
  const { address } = await served;
  const browser = await openBrowser();
  const gaps: string[] = [];
  const line = await openLine((url) => {
    const file = losses.find((file) => url.includes(file) && !gaps.includes(file));
    if (!file) return;
    gaps.push(file);
    return page.pass(GAP).catch(() => {}); // a page that starts anew forgets the time
  });
  const page = await Page.open(browser, 'about:blank', { size: [54, 96], frame: 100, line: line.address });
  const files = new Set<string>();
  page.tab.on('request', (request) => files.add(new URL(request.url()).pathname));
  await page.tab.goto(`${address}?play`);
  const again = page.tab.locator('#again');
  if (gaps[0]?.startsWith(FIRST) && (await again.isVisible())) {
    await page.pass(GAP);
    await Promise.all([page.tab.waitForEvent('load'), again.click()]);
  }
  const end = await Promise.race([
    page.tab.waitForFunction(END, undefined, { timeout: 0 }).then((end) => end.jsonValue() as Promise<string>),
    page.tab.waitForEvent('load', { timeout: 0 }).then(() => 'the page started anew'),
  ]);
  let shown: string[] = [];
  if (end === 'well') {
    await page.pass(3000); // the last popup closes
    shown = await page.tab.evaluate<string[]>(SHOWN);
  } else {
    await page.tab.setViewportSize({ width: 405, height: 720 }); // a small one is drawn in half the time
    await page.pass(500).catch(() => {}); // what asks for the restart opens
    await page.picture(join(tmpdir(), `gap${gaps.at(-1)?.replace(/\W+/g, '_')}.png`));
  }
  await browser.close();
  line.close();
  const story = `after the gaps at ${gaps.join(' ')}, with a log that ends so:\n${page.log.slice(-20).join('\n')}\n`;
  return { end, story, gaps, shown, files: [...files].filter((path) => path !== '/') };
}
let undisturbed: ReturnType<typeof play> | undefined;
const playUndisturbed = () => {
  undisturbed ??= play();
  return undisturbed;
};

/** Files that lie far from each other in a game, for each of the games. */
async function allFiles() {
  const { files } = await playUndisturbed();
  const games = Math.min(GAMES, files.length);
  return Array.from({ length: games }, (_, game) => files.filter((_, i) => i % games === game));
}
const cases = process.env.LONG
  ? await allFiles()
  : [['/assets/cg.prefab-', '/atlas/film/awake_house-', '/assets/board-', '/assets/estate_assembly.prefab-']];

test.concurrent.each(cases.map((files) => [files.join(' '), files] as const))(
  'a game ends well after gaps in the line at %s',
  async (_, files) => {
    const [{ end, story, gaps, shown }, plain] = await Promise.all([play(...files), playUndisturbed()]);
    expect(end, story).toBe('well');
    if (!process.env.LONG) expect(gaps.toSorted()).toEqual(files.toSorted()); // not every game asks for all sounds
    expect(plain.shown.filter((place) => !shown.includes(place))).toEqual([]);
  },
);
