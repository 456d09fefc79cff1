import { instances } from '../Singleton.ts';

/** Lets all who ask for the same key while its action runs share that one run. */
export async function sharedSynchronize<T>(key: string, action: () => Promise<T>): Promise<T> {
  const running = (instances.get(sharedSynchronize) ?? new Map()) as Map<string, Promise<unknown>>;
  instances.set(sharedSynchronize, running);
  let call = running.get(key) as Promise<T> | undefined;
  if (!call) {
    // the key is free again before anyone who waits goes on
    call = action().finally(() => running.delete(key));
    running.set(key, call);
  }
  return call;
}
