import { readFile } from 'node:fs/promises';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join, normalize } from 'node:path';
import { gzipSync } from 'node:zlib';

const TYPES: Record<string, string> = { '.html': 'text/html', '.js': 'text/javascript', '.css': 'text/css' };

/** whether a file's name changes with what it holds, as that of all but the page and the sounds does */
const hasHash = (file: string) => /-[\w-]{8}\.\w+$/.test(file);

/** Serves a release as its host does: what consists of text is compressed, and what never changes is kept for ever. */
export async function serveRelease(folder: string) {
  const server = createServer(async ({ url }, answer) => {
    const path = normalize(decodeURIComponent(new URL(url!, 'http://release').pathname));
    const file = join(folder, path === '/' ? 'index.html' : path);
    const type = TYPES[extname(file)];
    try {
      const content = await readFile(file);
      if (hasHash(file)) answer.setHeader('Cache-Control', 'public, max-age=31536000, immutable');
      if (type) answer.writeHead(200, { 'Content-Type': type, 'Content-Encoding': 'gzip' }).end(gzipSync(content));
      else answer.end(content);
    } catch {
      answer.writeHead(404).end();
    }
  });
  await new Promise<void>((ready) => server.listen(0, '127.0.0.1', ready));
  return { address: `http://127.0.0.1:${(server.address() as AddressInfo).port}/`, close: () => server.close() };
}
