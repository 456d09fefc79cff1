import { instances } from './Singleton.ts';

/** Callers of the same key share one running call. Keys read "feature:operation". */
export async function sharedSynchronize<T>(key: string, action: () => Promise<T>): Promise<T> {
  if (!instances.has(sharedSynchronize)) instances.set(sharedSynchronize, new Map());
  const calls = instances.get(sharedSynchronize) as Map<string, Promise<T>>;
  let call = calls.get(key);
  if (!call) {
    // the key is free before anyone hears of the end
    call = action().finally(() => calls.delete(key));
    calls.set(key, call);
  }
  return call;
}
