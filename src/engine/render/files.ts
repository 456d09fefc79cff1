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
  const readPage = async () => {
    const reply = await fetch(location.href, { cache: 'no-store', signal: AbortSignal.timeout(PAGE_PATIENCE) });
    return reply.ok ? reply.text() : own;
  };
  // without a line nobody knows
  if (!isReplaced && !(await readPage().catch(() => own)).includes(own)) isReplaced = true;
  if (isReplaced) whenReplaced();
}

/**
 * Fetches a picture or sound of the build, for as long as the line goes on to bring some of it. Its bytes don't pass
 * through the program, which for a large picture would take longer than a frame may.
 */
export function fetchFile(url: string): Promise<Blob> {
  return new Promise((resolve, reject) => {
    const request = new XMLHttpRequest();
    let patience: AbortSignal;
    const goOn = () => {
      const signal = AbortSignal.timeout(PATIENCE);
      patience = signal;
      signal.addEventListener('abort', () => {
        if (signal !== patience) return;
        reject(signal.reason);
        request.abort(); // one that hangs would keep the browser from asking again
      });
    };
    request.onprogress = goOn;
    request.onerror = () => reject(new Error(`${url}: no line`));
    request.onload = () => {
      const { status, response } = request;
      // some hosts answer with their page where they have no file
      if (status === 404 || request.getResponseHeader('Content-Type')?.startsWith('text/html')) {
        if (!isReplaced) lookForNewer(); // he is told of all pictures once, and of each view that he asks for
        reject(new MissingFile(url));
      } else if (status >= 200 && status < 300) resolve(response);
      else reject(new Error(`${url}: status ${status}`));
    };
    request.open('GET', url);
    request.responseType = 'blob';
    request.send();
    goOn();
  });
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
