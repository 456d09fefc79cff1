/** Milliseconds for which a line may bring nothing before a file is given up. In development files are compiled first. */
const PATIENCE = import.meta.env.DEV ? 60_000 : 15_000;
const PAGE_PATIENCE = 3000;

/** Fails when some work takes too long, in real time even where a test moves the game's clock. */
async function inTime<T>(work: Promise<T>): Promise<T> {
  const signal = AbortSignal.timeout(PATIENCE);
  const late = new Promise<never>((_, reject) => {
    signal.addEventListener('abort', () => reject(signal.reason));
  });
  return Promise.race([work, late]);
}

/** The host has no such file, so that asking again soon won't bring it. */
export class MissingFile extends Error {}

/** the host has a newer release, whose page starts another program */
let isReplaced = false;
let whenReplaced = () => {};
export const onReplaced = (listener: () => void): void => {
  whenReplaced = listener;
};
async function lookForNewer(): Promise<void> {
  const own = document.querySelector('script[src]')!.getAttribute('src')!;
  const signal = AbortSignal.timeout(PAGE_PATIENCE);
  // without a line nobody knows
  const page = isReplaced ? null : await fetch(location.href, { cache: 'no-store', signal }).catch(() => null);
  isReplaced ||= !!page?.ok && !(await page.text()).includes(own);
  if (isReplaced) whenReplaced();
}

/** Fetches a picture or sound of the build, for as long as the line goes on to bring some of it. */
export async function fetchFile(url: string): Promise<Blob> {
  const request = new AbortController();
  try {
    const reply = await inTime(fetch(url, { signal: request.signal }));
    // some hosts answer with their page where they have no file
    if (reply.status === 404 || reply.headers.get('Content-Type')?.startsWith('text/html')) {
      if (!isReplaced) lookForNewer(); // he is told of all pictures once, and of each view that he asks for
      throw new MissingFile(url);
    }
    if (!reply.ok) throw new Error(`${url}: status ${reply.status}`);
    const reader = reply.body!.getReader();
    const parts: Uint8Array<ArrayBuffer>[] = [];
    for (let part = await inTime(reader.read()); !part.done; part = await inTime(reader.read())) parts.push(part.value);
    return new Blob(parts);
  } finally {
    request.abort(); // one that hangs would keep the browser from asking again
  }
}

/** how often each file of the program was lost */
const losses = new WeakMap<() => Promise<unknown>, number>();

/** Loads a file of the program. Browsers never ask again for one that didn't come, except at another address. */
export async function loadProgram<Module>(load: () => Promise<Module>): Promise<Module> {
  const [, path] = /\bimport\(\s*["'`]([^"'`]+)["'`]\s*\)(?!\.then)/.exec(load.toString()) ?? [];
  const lost = losses.get(load) ?? 0;
  try {
    return await inTime(lost && path ? import(/* @vite-ignore */ `${path}?again=${lost}`) : load());
  } catch (error) {
    losses.set(load, lost + 1);
    await lookForNewer(); // first, or the line would be blamed
    throw error;
  }
}
