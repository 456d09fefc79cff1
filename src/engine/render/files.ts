/** Milliseconds for which a line may bring nothing before a file is given up. In development files are compiled first. */
const PATIENCE = import.meta.env.DEV ? 60_000 : 15_000;

/** Fails when some work takes too long, by the real time also where a test moves the game's. */
async function inTime<T>(work: Promise<T>): Promise<T> {
  const signal = AbortSignal.timeout(PATIENCE);
  const late = new Promise<never>((_, reject) => {
    signal.addEventListener('abort', () => reject(signal.reason));
  });
  return Promise.race([work, late]);
}

/** Fetches a picture or sound of the build, for as long as the line goes on to bring some of it. */
export async function fetchFile(url: string): Promise<Blob> {
  const request = new AbortController();
  try {
    const reply = await inTime(fetch(url, { signal: request.signal }));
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
    throw error;
  }
}
