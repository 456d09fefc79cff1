import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { uptime } from 'node:os';
import { join } from 'node:path';
import type { AccountStore } from './Accounts.ts';

/** Two programs that keep the same accounts would overwrite each other's progress, so the later one doesn't start. */
function claim(file: string) {
  const booted = Date.now() - uptime() * 1000;
  // numbers of processes begin anew with the machine, so an older one may belong to any program
  const other = existsSync(file) && statSync(file).mtimeMs > booted ? Number(readFileSync(file, 'utf8')) : 0;
  if (other && other !== process.pid && isRunning(other)) {
    const error = new Error(
      `The game runs already, as process ${other}: stop it first. If that is another program, remove ${file}`,
    );
    error.stack = error.message; // whoever starts it twice needs no more
    throw error;
  }
  writeFileSync(file, String(process.pid));
}

function isRunning(pid: number) {
  try {
    return process.kill(pid, 0); // 0 ends nothing
  } catch (error) {
    return (error as NodeJS.ErrnoException).code === 'EPERM';
  }
}

/** Keeps each text in a file of its own. Keys are digests, so they are safe as names. */
export class FileStore implements AccountStore {
  private readonly texts = new Map<string, string>();
  private unreadable = 0;
  private readonly claimed: string;

  constructor(private readonly folder: string) {
    mkdirSync(folder, { recursive: true, mode: 0o700 });
    this.claimed = join(folder, 'server.pid');
    claim(this.claimed);
    for (const name of readdirSync(folder)) {
      if (name.endsWith('.json')) this.read(name);
      if (name.endsWith('.unreadable')) this.unreadable++;
    }
  }

  /** Lets another program keep these accounts. */
  release() {
    rmSync(this.claimed, { force: true });
  }

  /** Grows with each new key, also when its text can't be read later. */
  get size() {
    return this.texts.size + this.unreadable;
  }

  get = (key: string) => this.texts.get(key);
  values = () => this.texts.values();

  set(key: string, text: string) {
    if (this.texts.get(key) === text) return;
    const file = join(this.folder, key);
    try {
      mkdirSync(this.folder, { recursive: true, mode: 0o700 }); // somebody may have removed it
      // a machine that stops while it writes leaves the old file whole
      writeFileSync(`${file}.new`, text, { mode: 0o600, flush: true });
      renameSync(`${file}.new`, `${file}.json`);
      this.texts.set(key, text);
    } catch (error) {
      console.error('An account could not be kept; the next change tries again.', error);
    }
  }

  private read(name: string) {
    const file = join(this.folder, name);
    const key = name.slice(0, -5);
    try {
      const text = readFileSync(file, 'utf8');
      if (JSON.parse(text).key !== key) throw new Error('not the account that its name says');
      this.texts.set(key, text);
    } catch (error) {
      const aside = `${file}.${Date.now()}.unreadable`;
      console.error(`An account can't be read, so its player begins anew. It is kept as ${aside}`, error);
      renameSync(file, aside);
      this.unreadable++;
    }
  }
}
