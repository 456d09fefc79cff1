import { execFileSync } from 'node:child_process';
import { createHash } from 'node:crypto';
import { existsSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { delimiter, dirname, join, resolve } from 'node:path';

// Writes gen/ from the .proto files, when they changed.

const here = import.meta.dirname;
const stamp = join(here, 'gen/.stamp');
const require = createRequire(import.meta.url);

const hash = createHash('sha256');
for (const tool of ['@bufbuild/buf', 'ts-proto']) hash.update(readFileSync(require.resolve(`${tool}/package.json`)));
for (const file of readdirSync(here).filter((name) => /\.(proto|yaml)$/.test(name)))
  hash.update(file).update(readFileSync(join(here, file)));
const now = hash.digest('hex');

if (!existsSync(stamp) || readFileSync(stamp, 'utf8') !== now) {
  const bin = resolve(dirname(require.resolve('ts-proto/package.json')), '../.bin');
  const buf = require.resolve('@bufbuild/buf/bin/buf');
  const env = { ...process.env, PATH: bin + delimiter + process.env.PATH };
  execFileSync(process.execPath, [buf, 'generate'], { cwd: here, env, stdio: 'inherit' });
  writeFileSync(stamp, now);
}
