import { platform } from './platform.ts';

/** Runs one callback of the loop; what it throws is logged with the place, and the loop goes on. */
export function guarded(run: () => void, place: () => string): void {
  try {
    run();
  } catch (error) {
    platform.print('error', place(), error);
  }
}
