import { mkdirSync, readdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { AccountStore } from './Accounts.ts';

/** Keeps each text in a file of its own. Keys are digests, so they are safe as names. */
export class FileStore implements AccountStore {
  private readonly texts = new Map<string, string>();

  constructor(private readonly folder: string) {
    mkdirSync(folder, { recursive: true, mode: 0o700 });
    for (const file of readdirSync(folder))
      if (file.endsWith('.json')) this.texts.set(file.slice(0, -5), readFileSync(join(folder, file), 'utf8'));
  }

  get size() {
    return this.texts.size;
  }

  get = (key: string) => this.texts.get(key);

  set(key: string, text: string) {
    if (this.texts.get(key) === text) return;
    this.texts.set(key, text);
    // a server that is stopped while it writes leaves the old file whole
    const file = join(this.folder, key);
    writeFileSync(`${file}.new`, text, { mode: 0o600 });
    renameSync(`${file}.new`, `${file}.json`);
  }
}
