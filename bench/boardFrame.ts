import { openBrowser, Page } from '../test/browser/browser.ts';
import { logIn } from '../test/browser/logIn.ts';
import { servePages } from '../test/browser/servePages.ts';
import type { Times } from './barePixi.ts';

/** Script time of a frame of the real board with 60 things moving, against a board in bare pixi. */
export async function boardFrame() {
  const pages = await servePages(true);
  const browser = await openBrowser();
  try {
    const page = await Page.open(browser, pages.address);
    await logIn(page);
    const { board, pixi } = await page.tab.evaluate<{ board: Times; pixi: Times }>(
      `import('/bench/boardFramePage.ts').then(({ measureBoard }) => measureBoard())`,
    );
    const rounded = ({ median, slow }: Times) => [median, slow].map((time) => Number(time.toFixed(2)));
    return {
      value: board.median / pixi.median,
      unit: 'times bare pixi',
      slow: Number((board.slow / pixi.slow).toPrecision(3)),
      board: rounded(board),
      pixi: rounded(pixi),
    };
  } finally {
    await browser.close();
    await pages.close();
  }
}
