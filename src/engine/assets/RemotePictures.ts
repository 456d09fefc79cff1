import { everyFrame } from '../frame.ts';
import { platform, type RemotePicture } from '../platform.ts';

const AT_ONCE = 3;
const RETRIES = 2;
/** milliseconds until a request is given up, and until it's made again */
const TIMEOUT = 15_000;
const PAUSE = 1000;

interface Entry {
  readonly url: string;
  readonly ready: Promise<RemotePicture>;
  settle: (picture: RemotePicture | Promise<never>) => void;
  picture: RemotePicture | null;
  /** how many hold it */
  count: number;
}

/** Pictures from other hosts, whatever their file ending: few requests at once, and each picture fetched once. */
export class RemotePictures {
  private readonly entries = new Map<string, Entry>();
  private readonly waiting: Entry[] = [];
  private inFlight = 0;
  private halt: (() => void) | null = null;

  /** Gives a picture and holds it until release(). A failed one is fetched anew by the next call. */
  load(url: string): Promise<RemotePicture> {
    let entry = this.entries.get(url);
    if (!entry) {
      let settle!: Entry['settle'];
      const ready = new Promise<RemotePicture>((resolve) => {
        settle = resolve;
      });
      entry = { url, ready, settle, picture: null, count: 0 };
      this.entries.set(url, entry);
      this.waiting.push(entry);
      this.halt ??= everyFrame('update', () => this.startNext());
    }
    entry.count++;
    return entry.ready;
  }
  /** Ends one hold; a picture that nobody holds gives its memory back. */
  release(url: string): void {
    const entry = this.entries.get(url);
    if (!entry || --entry.count > 0 || !entry.picture) return;
    this.entries.delete(url);
    platform.freePicture(entry.picture);
  }
  get held(): number {
    return [...this.entries.values()].reduce((sum, { count }) => sum + count, 0);
  }
  get loaded(): readonly (readonly [url: string, picture: RemotePicture])[] {
    return [...this.entries.values()].flatMap(({ url, picture }) => (picture ? [[url, picture] as const] : []));
  }

  /** One request a frame. */
  private startNext(): void {
    if (this.inFlight >= AT_ONCE) return;
    const entry = this.waiting.shift();
    if (entry) this.run(entry);
    if (this.waiting.length) return;
    this.halt?.();
    this.halt = null;
  }
  private async run(entry: Entry): Promise<void> {
    this.inFlight++;
    try {
      const picture = await this.fetch(entry.url);
      entry.picture = picture;
      entry.settle(picture);
      // everybody who wanted it left meanwhile
      if (entry.count <= 0) this.release(entry.url);
    } catch (error) {
      this.entries.delete(entry.url);
      entry.settle(Promise.reject(error));
    }
    this.inFlight--;
  }
  private async fetch(url: string, retries = RETRIES): Promise<RemotePicture> {
    try {
      const { status, bytes } = await platform.http({ method: 'GET', url, timeout: TIMEOUT });
      if (status < 200 || status > 299) throw new Error(`picture ${url}: status ${status}`);
      return await platform.readPicture(bytes);
    } catch (error) {
      if (retries === 0) throw error;
      await new Promise<void>((resolve) => platform.after(PAUSE, resolve));
      return this.fetch(url, retries - 1);
    }
  }
}
