import { openBrowser, Page } from '../test/browser/browser.ts';
import { servePages } from '../test/browser/servePages.ts';
import type { Times } from './barePixi.ts';

/** Script time of a frame while the camera moves over a finished stage, against as many sprites in bare pixi. */
export async function estateFrame() {
  const pages = await servePages(true); // the event log takes records also from a view alone
  const browser = await openBrowser();
  try {
    const page = await Page.open(browser, `${pages.address}dev.html?show=estate/view/estate_view`);
    await page.value('document.body.dataset.ready');
    const { estate, pixi, sprites } = await page.tab.evaluate<{ estate: Times; pixi: Times; sprites: number }>(
      `import('/bench/estateFramePage.ts').then(({ measureEstate }) => measureEstate())`,
    );
    const rounded = ({ median, slow }: Times) => [median, slow].map((time) => Number(time.toFixed(2)));
    return {
      value: estate.median / pixi.median,
      unit: 'times bare pixi',
      estate: rounded(estate),
      pixi: rounded(pixi),
      sprites,
    };
  } finally {
    await browser.close();
    await pages.close();
  }
}
