import { everyFrame } from '../frame.ts';
import { platform } from '../platform.ts';

/**
 * Calls a function once a frame from now on with the seconds that passed, shown or hidden; returns how to stop it.
 * The first call leaves out what had passed of the frame before now, or a slow frame would swallow what begins in it.
 */
export function everyStep(step: (dt: number) => void): () => void {
  let since: number | null = platform.uptime();
  return everyFrame('update', (dt) => {
    const passed = since === null ? dt : Math.min(dt, (platform.uptime() - since) / 1000);
    since = null;
    step(passed);
  });
}

/** what two sums of frames may differ by, in seconds */
export const EPSILON = 1e-6;
