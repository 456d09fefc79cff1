// Cuts the font down to the characters of the first screens, and to those that the game itself writes, so that nobody
// waits for all of Chinese. The whole font comes with the first character that only a player writes.
import { createHash } from 'node:crypto';
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import subsetFont from 'subset-font';

const root = new URL('../', import.meta.url);
const read = (part) =>
  readFileSync(
    fileURLToPath(import.meta.resolve(`@fontsource/noto-sans-sc/files/noto-sans-sc-${part}-700-normal.woff2`)),
  );
const whole = read('chinese-simplified');
/** what people write to smile and sing, which the font has in files of its own */
const signs = { 87: '♪♥', 90: '∇' };

const filesIn = (folder) =>
  readdirSync(new URL(folder, root), { recursive: true })
    .filter((file) => file.endsWith('.ts') && !file.includes('gen/'))
    .map((file) => `${folder}/${file}`);
const latin = Array.from({ length: 95 }, (_, i) => String.fromCharCode(32 + i));

/** All characters that stand in some files. */
const charactersIn = (files) => {
  const written = files.map((file) => readFileSync(new URL(file, root), 'utf8'));
  return [...new Set([...latin, ...written.join('')])].sort().join('');
};
/** A font with some characters; gives its place. */
async function cut(kind, characters, font = whole) {
  const name = `${kind}-${createHash('sha1').update(characters).digest('hex').slice(0, 8)}.woff2`;
  if (!existsSync(new URL(name, folder))) {
    for (const old of readdirSync(folder)) if (old.startsWith(`${kind}-`)) rmSync(new URL(old, folder));
    writeFileSync(new URL(name, folder), await subsetFont(font, characters, { targetFormat: 'woff2' }));
  }
  return `font/${name}`;
}

const folder = new URL('public/font/', root);
mkdirSync(folder, { recursive: true });
const fonts = {
  first: await cut('first', charactersIn(['src/app/entry', 'src/app/scenes', 'src/net'].flatMap(filesIn))),
  game: await cut('game', charactersIn(['src', 'server/content'].flatMap(filesIn))),
  signs: await Promise.all(Object.entries(signs).map(([part, own]) => cut(`signs${part}`, own, read(part)))),
};
writeFileSync(
  new URL('src/engine/font.gen.ts', root),
  `// Written by art/font.mjs. Do not edit.
/** the characters of the first screens, those of the whole game, and signs among these that come apart */
export const fonts = ${JSON.stringify(fonts)};
`,
);
