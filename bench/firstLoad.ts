import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { preview } from 'vite';
import { openBrowser, Page } from '../test/browser/browser.ts';
import { buildRelease } from './buildRelease.ts';

/** What a release's first page loads, compressed, without font, pictures and sounds. */
export async function firstLoad() {
  const outDir = await mkdtemp(join(tmpdir(), 'release-'));
  await buildRelease(outDir);
  const server = await preview({ logLevel: 'error', build: { outDir }, preview: { port: 0 } });
  const browser = await openBrowser();
  try {
    const page = await Page.open(browser, 'about:blank');
    const bodies: Promise<Buffer>[] = [];
    page.tab.on('response', (response) => {
      if (['document', 'script', 'stylesheet'].includes(response.request().resourceType()))
        bodies.push(response.body());
    });
    await page.tab.goto(server.resolvedUrls!.local[0]!, { waitUntil: 'networkidle' });
    const bytes = (await Promise.all(bodies)).reduce((sum, body) => sum + gzipSync(body).length, 0);
    return { value: bytes / 1000, unit: 'kB compressed', files: bodies.length };
  } finally {
    await browser.close();
    await server.close();
    await rm(outDir, { recursive: true });
  }
}
