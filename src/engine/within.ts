import { platform, type Timer } from './platform.ts';

/** Waits for something, but for some seconds at most: then it gives nothing. No timer stays behind. */
export async function within<T>(seconds: number, awaited: Promise<T>): Promise<T | undefined> {
  let timer: Timer | undefined;
  const enough = new Promise<undefined>((resolve) => {
    timer = platform.after(seconds * 1000, () => resolve(undefined));
  });
  return Promise.race([awaited, enough]).finally(() => timer!.cancel());
}
