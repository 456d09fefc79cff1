import { mkdtemp, readFile, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { gzipSync } from 'node:zlib';
import { buildRelease } from './buildRelease.ts';

/** A release's page and the parts of the program that it names, compressed: all else loads once these run. */
export async function firstLoad() {
  const release = await mkdtemp(join(tmpdir(), 'release-'));
  try {
    await buildRelease(release);
    const page = await readFile(join(release, 'index.html'));
    const named = [...page.toString().matchAll(/"([^"]+\.(?:js|css))"/g)].map(([, file]) => file!);
    const files = [page, ...(await Promise.all(named.map((file) => readFile(join(release, file)))))];
    const bytes = files.reduce((sum, file) => sum + gzipSync(file).length, 0);
    return { value: bytes / 1000, unit: 'kB compressed', files: files.length };
  } finally {
    await rm(release, { recursive: true });
  }
}
