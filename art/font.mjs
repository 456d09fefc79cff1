// Cuts the font down to the characters that the game itself writes, so that the first screen doesn't wait for all of
// Chinese. The whole font follows later, for what players write.
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import subsetFont from 'subset-font';

const root = new URL('../', import.meta.url);
const source = '@fontsource/noto-sans-sc/files/noto-sans-sc-chinese-simplified-700-normal.woff2';
const whole = readFileSync(fileURLToPath(import.meta.resolve(source)));

const written = ['src', 'server/content'].flatMap((folder) =>
  readdirSync(new URL(folder, root), { recursive: true })
    .filter((file) => file.endsWith('.ts') && !file.includes('gen/'))
    .map((file) => readFileSync(new URL(`${folder}/${file}`, root), 'utf8')),
);
const latin = Array.from({ length: 95 }, (_, i) => String.fromCharCode(32 + i));
const characters = [...new Set([...latin, ...written.join('')])].sort().join('');

const name = `game-${createHash('sha1').update(characters).digest('hex').slice(0, 8)}.woff2`;
const folder = new URL('public/font/', root);
if (!existsSync(new URL(name, folder))) {
  rmSync(folder, { recursive: true, force: true });
  mkdirSync(folder, { recursive: true });
  writeFileSync(new URL(name, folder), await subsetFont(whole, characters, { targetFormat: 'woff2' }));
}
writeFileSync(
  new URL('src/engine/font.gen.ts', root),
  `// Written by art/font.mjs. Do not edit.\nexport const font = 'font/${name}';\n`,
);
