import { readFile } from 'node:fs/promises';
import { gzipSync } from 'node:zlib';
import { build, type Rollup } from 'vite';

/** What the first page loads, compressed, without font and pictures. */
export async function firstLoad() {
  const { output } = (await build({ logLevel: 'error', build: { write: false } })) as Rollup.RollupOutput;
  const chunks = new Map(output.flatMap((file) => (file.type === 'chunk' ? [[file.fileName, file]] : [])));
  const needed = new Set<string>();
  const add = (name: string) => {
    if (needed.has(name)) return;
    needed.add(name);
    chunks.get(name)?.imports.forEach(add);
  };
  for (const chunk of chunks.values()) if (chunk.isEntry) add(chunk.fileName);
  const page = gzipSync(await readFile('index.html')).length;
  const bytes = [...needed].reduce((sum, name) => sum + gzipSync(chunks.get(name)!.code).length, page);
  return { value: bytes / 1000, unit: 'kB compressed' };
}
