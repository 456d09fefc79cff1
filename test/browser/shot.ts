// npm run shot -- PREFAB|PAGE FILE.png [tap:X,Y | drag:X,Y,X,Y | wait:SECONDS]...
// PREFAB is an id such as board/bag or board/bag&sample=full, PAGE an address such as / or http://localhost:5173/
import { openBrowser, Page } from './browser.ts';
import { servePages } from './servePages.ts';

const [what = '', file = 'shot.png', ...steps] = process.argv.slice(2);
const { address, server } = await servePages();
const browser = await openBrowser();
try {
  const alone = !what.startsWith('/') && !what.startsWith('http');
  const page = await Page.open(browser, new URL(alone ? `dev.html?show=${what}` : what, address).href);
  if (alone) await page.value('document.body.dataset.ready').catch(console.error);
  await page.tab.waitForTimeout(700);
  for (const step of steps) {
    const [kind, values = ''] = step.split(':');
    const [x = 0, y = 0, toX = x, toY = y] = values.split(',').map(Number);
    if (kind === 'tap') await page.tap({ x, y });
    if (kind === 'drag') await page.drag({ x, y }, { x: toX, y: toY });
    await page.tab.waitForTimeout(kind === 'wait' ? x * 1000 : 400);
  }
  await page.picture(file);
  for (const error of page.errors) console.error(error);
} finally {
  await browser.close();
  await server.close();
}
process.exit();
