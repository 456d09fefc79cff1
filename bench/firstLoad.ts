import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { openBrowser, Page } from '../test/browser/browser.ts';
import { buildRelease } from './buildRelease.ts';
import { serveRelease } from './serveRelease.ts';

/** What a release's first page loads, compressed, without font, pictures and sounds. */
export async function firstLoad() {
  const outDir = await mkdtemp(join(tmpdir(), 'release-'));
  await buildRelease(outDir);
  const pages = await serveRelease(outDir);
  const browser = await openBrowser();
  try {
    const page = await Page.open(browser, 'about:blank');
    const bodies: Promise<Buffer>[] = [];
    page.tab.on('response', (response) => {
      if (['document', 'script', 'stylesheet'].includes(response.request().resourceType()))
        bodies.push(response.body());
    });
    await page.tab.goto(pages.address, { waitUntil: 'networkidle' });
    const bytes = (await Promise.all(bodies)).reduce((sum, body) => sum + gzipSync(body).length, 0);
    return { value: bytes / 1000, unit: 'kB compressed', files: bodies.length };
  } finally {
    await browser.close();
    pages.close();
    await rm(outDir, { recursive: true });
  }
}
